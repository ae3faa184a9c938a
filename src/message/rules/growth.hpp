#pragma once
// What cards and equipment are worth, what their next step costs and what comes back for it. Screens show these
// numbers, and the server grants them.
#include <optional>

#include "message/card.hpp"
#include "message/item.hpp"

// Of the thing alone, as its tables have it: attributes by property id, and its power. For a step that is only thought
// of, write the new level on a copy.
enum class Milestones { counted, leftOut };
PropertyMap worthOf(const PackItem& thing, Milestones milestones = Milestones::counted);

// Of a row of the table of fighters, without any growth: monsters are worth no more.
PropertyMap worthOfFighter(std::int32_t card);

// Of the next step of evolution, or of the breakthrough that follows the tenth.
struct StepCost {
    std::int64_t gold{};
    ItemEntries items;
    std::int32_t spareCards{};   // any of its own quality
    ItemEntry sameCard;          // or this one, as far as what is written on it; 0 of them: it takes none
    ItemEntries gear;            // likewise
    std::int32_t neededLevel{};  // that the card must have reached
};
std::optional<StepCost> stepCost(const PackItem& card);  // none after its last step

// What was spent between two states of one thing. Of a card that falls back whole, also on its skills.
ItemEntries refundOf(const PackItem& before, const PackItem& after, const std::vector<SkillLevel>& skills = {});
