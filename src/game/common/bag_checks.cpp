/*
 * Answers yes-or-no questions about the bag by scanning its cards and equipment, mostly through
 * `anyOf`, which stops at the first match. The melting checks combine the gate of level or VIP
 * with such a scan, and the material check walks down the recipes.
 */
#include "game/common/bag_checks.hpp"

#include "game/cache/material_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "message/item_kinds.hpp"
#include "message/pack.hpp"
#include "message/rules/awakening.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/workshop.hpp"

namespace {

template <class Test>
bool anyOf(std::int32_t kind, const Test& test) {
    return std::ranges::any_of(cache::Pack().getTypePackInfo(kind),
                               [&](const auto& slot) { return test(*slot.second); });
}

}  // namespace

bool G_CheckData() {
    // An empty list of cards is taken as not yet loaded. The reply is not awaited, so the caller
    // has to check again later.
    if (!cache::Pack().getTypePackInfo(pack_type::SPRITE).empty()) return true;
    request(PackAsk{});
    return false;
}

bool G_IsCompose() {
    std::map<const Recipe*, std::size_t> alike;
    const auto completes = [&](const PackItem& thing) {
        const Recipe* recipe = isForComposing(thing) && !hasGrown(thing) ? recipeFor(thing) : nullptr;
        // The count comes last, so only things with a usable recipe raise it. The scan ends at the
        // thing that fills up one recipe.
        return recipe && !recipe->items.empty() && ++alike[recipe] >= FuseAsk::needed;
    };
    return anyOf(pack_type::SPRITE, completes) || anyOf(pack_type::EQUIPMENT, completes);
}

MeltingGate meltingGate(craft::Kind kind) {
    // Kinds count from 1, the gate lists from 0.
    const auto at = static_cast<std::size_t>(kind - 1);
    return {.level = gate("fenjie_1")[at].integer(), .vip = gate("fenjie_2")[at].integer()};
}

bool isMeltingOpen(craft::Kind kind) {
    const MeltingGate gate = meltingGate(kind);
    return cache::Player().getLevel() >= gate.level || cache::Player().getVip() >= gate.vip;
}

bool G_IsFenjie(craft::Kind kind) {
    // Spirit gear leaves before its gate is looked up.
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
               // With 2 needed for each, a count of 3 and 4 in the bag, 2 are missing, and the
               // same question is asked for those 2. A part without a recipe ends the descent with
               // false.
               const std::int64_t missing = part.amount * count - cache::Material().getAmount(part.mId);
               return missing <= 0 || G_isCanCompos(part.mId, missing);
           });
}
