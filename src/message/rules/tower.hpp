#pragma once
// The tower by its tables: floors in three difficulties, blessings, elite bosses, rewards and goods.
#include <vector>

#include "message/item.hpp"
#include "message/rules/constants.hpp"
#include "message/tables.hpp"

// A floor in one of its difficulties: 41, three digits of the floor, one of the difficulty.
struct TowerFloor {
    std::int32_t floor{}, difficulty{};  // 1 easy, 2 normal, 3 hard

    constexpr std::int32_t id() const { return 410000 + 10 * floor + difficulty; }
    static constexpr TowerFloor at(std::int32_t id) { return {id % 10000 / 10, id % 10}; }
};

struct TowerFloorRow {
    std::int32_t id{};
    std::string name;
    std::int32_t guts{}, lose_guts{}, star{};  // courage for a victory and for a defeat
    std::int64_t power{};
    std::int32_t icon{};  // the card that stands for it
    std::vector<std::int32_t> army;
    std::vector<std::vector<std::int32_t>> awards;
    ItemEntries first_awards;  // of some floors, for whoever passes them the first time
    FIELDS(TowerFloorRow, id, name, guts, lose_guts, star, power, icon, army, awards, first_awards);
};
struct TowerBuffRow {
    std::int32_t id{}, guts{};  // its size * 10000 + the property; the courage that it costs
    std::vector<std::vector<std::int32_t>> rand_gap;
    std::vector<std::int32_t> rate;
    FIELDS(TowerBuffRow, id, guts, rand_gap, rate);
};
struct TowerEliteRow {
    std::int32_t id{}, pass_level{}, card_id{}, money_type{};
    std::vector<std::int32_t> army;
    ItemEntries award, first_award;
    FIELDS(TowerEliteRow, id, pass_level, card_id, money_type, army, award, first_award);
};
struct TowerStarRow {
    std::int32_t id{}, star{};
    ItemEntries items;
    FIELDS(TowerStarRow, id, star, items);
};
struct TowerGoodsRow {
    std::int32_t id{};
    ItemId itemId{};
    std::int64_t amount{}, price{};
    std::int32_t count{}, page_type{}, sort_id{}, star_limit{};
    FIELDS(TowerGoodsRow, id, itemId, amount, price, count, page_type, sort_id, star_limit);
};
struct TowerAward {  // of the shop
    ItemId item{};
    std::int64_t amount{};
    std::int32_t star{};
    std::int64_t price{};
    FIELDS(TowerAward, item, amount, star, price);
};

struct TowerBoxRow {  // of stars
    std::int32_t id{};
    ItemEntries items;
    std::int64_t price{}, price10{};  // in diamonds, for one and for ten
    std::int32_t count{};             // for sale each day
    FIELDS(TowerBoxRow, id, items, price, price10, count);
};

const TowerFloorRow* getTowerInfo(std::int32_t id, bool inReview = false);  // none above the last floor
const TowerBuffRow* getTowerRandBuff(std::int32_t id);
const Table<TowerEliteRow>& getTowerEliteConf();  // from the lowest
const TowerEliteRow* getTowerElite(std::int32_t floor);
const Table<TowerStarRow>& getTowerPassStarList();
const Table<TowerStarRow>& getTowerTotalstarList();
const std::vector<TowerGoodsRow>& getTowerEquipConf();  // in their order
const std::vector<TowerAward>& towerAwards();
const TowerBoxRow& towerBox();
inline const Value& getMsgById(std::int32_t id) { return setting("pata_common", id); }

inline constexpr std::int32_t towerRanks = 20;  // that are told, and paid

namespace tower_setting {
enum : std::int32_t {
    stallGoods = 1,
    stallFreeRefreshes = 4,
    stallRefreshPrice = 5,
    stallPaidRefreshes = 7,
    stallSeconds = 8,
    awardLimit = 10,
    lives = 11,
    freeResets = 12,
    treasures = 13,
    treasureSeconds = 14,
    diamondsForCourage = 17,
    eliteFights = 18,
};
}

// What a blessing can raise, as screens list it.
inline constexpr std::int32_t towerBlessings[] = {102, 105, 110, 127, 108, 106, 109, 128};

// Diamonds for one more way up from the ground.
std::int64_t towerResetPrice(std::int32_t resets, std::int32_t boughtResets);
