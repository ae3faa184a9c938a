#pragma once
// Experience for cards: from stones, and from other cards that are given away for it.
#include <functional>
#include <map>

#include "message/item.hpp"

std::int64_t experienceIn(const PackItem& food);  // in one of it
// After more experience. What would lead beyond the top level stays with the card.
PackItem fed(const PackItem& card, std::int64_t experience, std::int64_t top);

struct Stones {
    std::map<ItemId, std::int64_t> taken;
    std::int64_t experience{};
};
// As many as the card needs for the level, the smallest first: of large ones it can be more than that. Too little
// experience: there are not enough.
Stones stonesFor(const PackItem& card, std::int64_t level, const std::function<std::int64_t(ItemId)>& held);
std::int64_t experienceFor(const PackItem& card, std::int64_t level);  // that is missing to it
