#pragma once
// Steps of growth: the next one of a card, and those that are taken back, with what that costs and what comes back.
#include <optional>

#include "message/cards.hpp"

PackItem stepOn(const PackItem& card);  // after the step that `stepCost` tells of

// The thing as it was one step ago, or before all of them. None: there is nothing to take back.
std::optional<PackItem> stepBack(const PackItem& thing);
std::optional<PackItem> allBack(const PackItem& thing);
std::int64_t rebirthPrice(const PackItem& thing);  // of all of it, in diamonds; a single step costs one

// What was spent between two states of one thing. Of a card also on its skills, as far as it loses their levels.
ItemEntries refundOf(const PackItem& before, const PackItem& after, const std::vector<SkillLevel>& skills = {});

// The same things added up.
class Refund {
public:
    void add(ItemId id, std::int64_t amount);
    void add(const ItemEntries& items);
    void gold(std::int64_t amount);
    // In things that hold so much each, the last first. What is left over is one more of the smallest.
    void inPieces(std::int64_t sum, const ItemEntries& pieces);

    ItemEntries entries;
};
