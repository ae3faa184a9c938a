/*
 * Keeps the latest state of the arcane trees and judges by it, with the player's level and gold,
 * what can grow.
 */
#include "game/cache/arcane_cache.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"

FEATURE(cache, Arcane, AracaneCache)

void AracaneCache::keepData(const ArcaneState& state, std::int32_t tree) {
    // Of trees that it isn't about, an answer may say nothing.
    ArcaneState before = std::exchange(data_, state);
    // merge takes over only keys that the new state lacks. If trees 1 and 2 were kept and the
    // answer tells of 1, then 1 is new and 2 stays as it was.
    data_.mfTreeLevMap.merge(before.mfTreeLevMap);
    data_.mfTree.merge(before.mfTree);
    data_.mfSignMap.merge(before.mfSignMap);
    data_.typeCostMlMap.merge(before.typeCostMlMap);
    announce(ArcaneChanged{tree});
}

std::int64_t AracaneCache::getCostMl() const {
    std::int64_t spent = 0;
    for (const auto& [tree, points] : data_.typeCostMlMap) spent += points;
    // A sum from the server goes before the one added up here.
    return data_.costMlSum.value_or(spent);
}

// Tree 1 needs no sign.
bool AracaneCache::isOpen(std::int32_t tree) const { return tree == 1 || levelIn(data_.mfSignMap, tree) != 0; }

bool AracaneCache::isFree(const ArcaneNodeRow& node) const {
    return isOpen(node.tree_id) && canGrow(node, data_.mfTree, cache::Player().getLevel());
}

bool AracaneCache::isDoorReady() const {
    // Without the :: the name would find this member, which takes no arguments.
    return ::isDoorReady(data_.growthLev, data_.mfTreeLevMap, cache::Fortune().getMoneyByType(money::gold));
}
