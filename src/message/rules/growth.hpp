#pragma once
// What cards and equipment are worth, and what the next step of a card costs. Screens show these numbers, and the
// server grants them.
#include <optional>
#include <set>

#include "message/item.hpp"

struct BondRow;

// Of the thing alone, as its tables have it: attributes by property id, and the power that it came with. For a step
// that is only thought of, write the new level on a copy.
PropertyMap worthOf(const PackItem& thing);
std::int64_t powerOf(const PackItem& thing);  // with all its growth

// The side that has more of it begins a battle.
constexpr std::int64_t initiativeOf(std::int64_t power) { return power / 10; }
std::int64_t initiativeOf(const PropertyMap& fighter);  // also of one who has not grown yet, and of a monster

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
    ItemEntry standIn;           // what a rebirth gives back for the cards
};
std::optional<StepCost> stepCost(const PackItem& card);  // none after its last step
// Can that be given for it: a piece or a copy as wanted, any card that the step takes.
bool fits(const ItemEntry& wanted, const PackItem& thing);
bool feeds(const PackItem& other, const StepCost& cost, const PackItem& card);

inline constexpr std::int32_t growsFrom = 4, learnsFrom = 5;  // qualities of cards; the latter take copies in
inline constexpr std::int64_t stepsOfStage = 10;              // then a breakthrough leads to the next stage
std::int64_t levelOf(const PackItem& card);                   // 1 at least
std::int64_t evolutionOf(const PackItem& card);  // steps and breakthroughs so far: talents and levels go by them
bool hasGrown(const PackItem& thing);            // it is too good to be given away
bool isSpare(const PackItem& card);              // neither in the line-up nor a helper
ItemId kindOf(ItemId card);                      // the character that all of its forms share
// Friends who all play or help are close by themselves; others must have been brought together.
bool areTogether(const BondRow& bond, const std::set<ItemId>& kinds);

PropertyMap worthOfTalents(const PackItem& card);  // that have opened: mostly percentages

// Copies of other cards that a card has taken in, by what they were.
using Copies = std::map<ItemId, std::int32_t>;
PropertyMap worthOfCopies(const PackItem& card, const Copies& copies);              // what they add to it
std::int64_t priceOfCopy(const PackItem& card, ItemId copy, std::int32_t already);  // of one more

// The experience that a level asks for, from the first on.
std::int64_t experienceAt(const PackItem& card, std::int64_t level);
