#include "game/common/bag_checks.hpp"

#include "game/cache/material_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/conf_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "message/item_kinds.hpp"
#include "message/pack.hpp"
#include "message/rules/awakening.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"

namespace {

constexpr std::size_t enough = 5;
constexpr std::int32_t bestQuality = 5;  // and above: too good for it

bool isUnusedCard(const PackItem& card) {
    return card.property(item_property::TEAM_SLOT) < 1 && card.property(item_property::HELPER_SLOT) <= 0 &&
           card.property(item_property::STAGE) == 0 && card.property(item_property::EVOLUTION) == 0 &&
           ConfMgr::getLv(card.propertys) <= 1;
}

bool isPlainEquipment(const PackItem& thing) {
    return ConfMgr::getItemQhLV(thing.propertys) == 0 && ConfMgr::getItemJh(thing.propertys) == 0;
}

bool fiveAlike(std::int32_t kind, bool (*counts)(const PackItem&)) {
    const PackSlots& slots = cache::Pack().getTypePackInfo(kind);
    if (slots.size() < enough) return false;
    std::map<std::int32_t, std::size_t> byQuality;
    for (const auto& [index, item] : slots) {
        const ItemRow* row = conf::Item().getItemConf(item->mId);
        if (row && row->color < bestQuality && counts(*item) && ++byQuality[row->color] >= enough) return true;
    }
    return false;
}

template <class Test>
bool anyOf(std::int32_t kind, Test test) {
    return std::ranges::any_of(cache::Pack().getTypePackInfo(kind),
                               [&](const auto& slot) { return test(*slot.second); });
}

}  // namespace

bool G_CheckData() {
    if (!cache::Pack().getTypePackInfo(pack_type::SPRITE).empty()) return true;
    request(PackAsk{});
    return false;
}

bool G_IsCompose() {
    return fiveAlike(pack_type::SPRITE, isUnusedCard) || fiveAlike(pack_type::EQUIPMENT, isPlainEquipment);
}

MeltingGate meltingGate(craft::Kind kind) {
    const auto at = static_cast<std::size_t>(kind - 1);
    return {.level = gate("fenjie_1")[at].integer(), .vip = gate("fenjie_2")[at].integer()};
}

bool isMeltingOpen(craft::Kind kind) {
    const MeltingGate gate = meltingGate(kind);
    return cache::Player().getLevel() >= gate.level || cache::Player().getVip() >= gate.vip;
}

bool G_IsFenjie(craft::Kind kind) {
    if (kind == craft::spiritGear || !isMeltingOpen(kind)) return false;
    if (kind == craft::cards) return anyOf(pack_type::SPRITE, isSpare);
    return anyOf(pack_type::EQUIPMENT, [](const PackItem& piece) { return !isSpiritGear(piece) && isSpare(piece); });
}

bool G_TuihuaCard() { return anyOf(pack_type::SPRITE, hasGrown); }
bool G_TuihuaEquip() { return anyOf(pack_type::EQUIPMENT, hasGrown); }

bool G_isCanCompos(ItemId material, std::int64_t count) {
    const MaterialRow* recipe = awakeningTables().materials.find(material);
    return recipe && !recipe->cost_items.empty() &&
           std::ranges::all_of(recipe->cost_items, [count](const ItemEntry& part) {
               const std::int64_t missing = part.amount * count - cache::Material().getAmount(part.mId);
               return missing <= 0 || G_isCanCompos(part.mId, missing);
           });
}
