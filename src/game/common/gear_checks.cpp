/*
 * Answers what line-up cards wear and what they could still use. `G_isWear` finds the card's slot
 * and looks among the pieces worn there; the checks for whole sets and for woken talents build on
 * it. Each question reads the caches anew, so an answer holds only until they change.
 */
#include "game/common/gear_checks.hpp"

#include "game/cache/means.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/plunder_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/conf/gear_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "message/rules/gear.hpp"

namespace {

std::int32_t slotOf(const PackItem& card) { return static_cast<std::int32_t>(conf::Item().getBattleProperty(card)); }

const SpiritTalentRow* talentOf(std::int32_t id) { return conf::EquipmentJh().getneed_ids(id); }

}  // namespace

std::shared_ptr<PackItem> G_isBatton(ItemId card) {
    for (const auto& member : cache::Pack().getEquipCards())
        if (member->mId == card) return member;
    return nullptr;
}

std::optional<std::int64_t> G_isWear(ItemId card, ItemId piece) {
    const auto member = G_isBatton(card);
    if (!member) return {};
    // A worn piece may give 0 as its refinement, so callers have to ask whether there is a value,
    // not whether it is zero.
    for (const auto& [part, worn] : wornBy(slotOf(*member)))
        if (worn->mId == piece) return worn->property(item_property::REFINE);
    return {};
}

bool G_isWearEnought(ItemId card, const std::vector<ItemId>& pieces) {
    return std::ranges::all_of(pieces, [card](ItemId piece) { return G_isWear(card, piece).has_value(); });
}

bool G_is_JiHuo(const PackItem& card) {
    return std::ranges::any_of(conf::Item().getLingTiId(card.mId), [&](std::int32_t id) {
        const SpiritTalentRow* talent = talentOf(id);
        // One talent with all its pieces is enough; an id without a row is passed over.
        return talent && G_isWearEnought(card.mId, talent->need_ids);
    });
}

// Of each card only its first talent counts.
bool G_CanInvoke(ItemId piece) {
    for (const auto& [index, card] : cache::Pack().getTypePackInfo(pack_type::SPRITE)) {
        const std::vector<std::int32_t> talents = conf::Item().getLingTiId(card->mId);
        const bool plays = conf::Item().getBattlePropertyTo(*card) > 0 && !talents.empty();
        // Cards off the battle grid and ids without a row end as null and are passed over.
        const SpiritTalentRow* talent = plays ? talentOf(talents.front()) : nullptr;
        if (talent && std::ranges::count(talent->need_ids, piece) > 0) return true;
    }
    return false;
}

bool G_hl_isCanHc(ItemId piece) {
    const AssemblyRow* recipe = gearTables().assemblies.find(piece);
    // A piece without a recipe needs no fragments and passes.
    return !recipe || std::ranges::all_of(recipe->id_list, [](const ItemEntry& fragment) {
        return cache::QiangDuo().getAmountBymId(fragment.mId) >= fragment.amount;
    });
}

int G_isCanJL_lt(const PackItem& card) {
    // Taken once and not used up by the count: two pieces that need the same materials are both
    // counted.
    const Means held = means();
    return static_cast<int>(std::ranges::count_if(wornBy(slotOf(card)), [&](const auto& worn) {
        return isSpiritGear(*worn.second) && canRefine(*worn.second, held);
    }));
}
