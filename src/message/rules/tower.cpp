/*
 * Keeps the tower's tables in one set and answers lookups from it. Floors, blessings, elites and
 * stars are read as they stand, while the shop's goods, its awards and the star box are prepared
 * when the set is built. Callers get pointers and references into that set, not copies.
 */
#include "message/rules/tower.hpp"

#include "message/rules/extras.hpp"
#include "platform/engine.hpp"

namespace {

struct Tables {
    Table<TowerFloorRow> floors{"pata_fuben"}, reviewFloors{"pata_fuben_ios_sh"};
    Table<TowerBuffRow> buffs{"pata_rand_buff"};
    Table<TowerEliteRow> elites{"pata_elite_boss"};
    Table<TowerStarRow> stars{"pata_star_award"}, allStars{"pata_total_star_award"};
    std::vector<TowerGoodsRow> goods;
    std::vector<TowerAward> awards;
    TowerBoxRow box;

    Tables() {
        for (const TowerGoodsRow& row : Table<TowerGoodsRow>("pata_shop"))
            if (row.page_type == 1) goods.push_back(row);
        // Callers rely on this order; goods that share a sort_id may come in either order.
        std::ranges::sort(goods, {}, &TowerGoodsRow::sort_id);
        constexpr std::int32_t shopAwards = 9;
        for (const Value& award : getMsgById(shopAwards).list()) awards.push_back(fromValue<TowerAward>(award));
        // If the table has several rows the last one stays, and without any the box keeps its
        // zeros.
        for (const TowerBoxRow& row : Table<TowerBoxRow>("pata_star_box")) box = row;
    }
};
const Tables& tables() { return engine().files().kept<Tables>(); }

}  // namespace

const TowerFloorRow* getTowerInfo(std::int32_t id, bool inReview) {
    return (inReview ? tables().reviewFloors : tables().floors).find(id);
}
const TowerBuffRow* getTowerRandBuff(std::int32_t id) { return tables().buffs.find(id); }
const Table<TowerEliteRow>& getTowerEliteConf() { return tables().elites; }
// The elites' ids are not floors, so the rows are searched one by one; a floor without a boss
// gives null.
const TowerEliteRow* getTowerElite(std::int32_t floor) {
    for (const TowerEliteRow& boss : tables().elites)
        if (boss.pass_level == floor) return &boss;
    return nullptr;
}
const Table<TowerStarRow>& getTowerPassStarList() { return tables().stars; }
const Table<TowerStarRow>& getTowerTotalstarList() { return tables().allStars; }
const std::vector<TowerGoodsRow>& getTowerEquipConf() { return tables().goods; }
const std::vector<TowerAward>& towerAwards() { return tables().awards; }
const TowerBoxRow& towerBox() { return tables().box; }

std::int64_t towerResetPrice(std::int32_t resets, std::int32_t boughtResets) {
    // None bought counts like one: 2 resets with 0 or 1 bought both ask for the price at 3.
    return priceOf(Extra::tower, std::max(1, boughtResets) + resets);
}
