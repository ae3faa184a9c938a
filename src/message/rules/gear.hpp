#pragma once
// How equipment grows: what a step takes, what it brings, and whether it can be taken now. Screens show what stands
// here, and the server grants it. Gear (parts 1 to 4) is strengthened for gold and refined with spare pieces; spirit
// gear (parts 5 and 6) is refined with things that give experience, and broken through.
#include "message/gear_tables.hpp"
#include "message/rules/means.hpp"
#include "message/worn.hpp"

struct ItemRow;

const ItemRow& rowOf(const PackItem& thing);  // an empty one for an unknown id
bool isSpiritGear(const PackItem& piece);
bool isWorthStrengthening(const PackItem& piece);            // by its quality
bool isWorthRefining(const PackItem& piece);                 // likewise; spirit gear is also broken through then
std::int64_t opensAt(std::int32_t part);                     // spirit gear waits for its player's level
bool canFeed(const PackItem& thing, const PackItem& piece);  // a spare one of the same part and quality

// --- what it has from certain levels on ---

struct Milestone {
    std::int64_t level{};
    PropertyMap gift;
};
std::vector<Milestone> refineMilestones(ItemId id);
std::vector<Milestone> breakthroughMilestones(ItemId id);
PropertyMap milestonesOf(const PackItem& piece);  // those that it has reached, added up

// Each number of members has a gift of its own, on top of those before it. `members`: how many are worn, by suit.
PropertyMap suitGifts(const Table<SuitRow>& suits, const std::map<std::int32_t, std::size_t>& members);

// --- the next step ---

std::int64_t strengthenCap(const PackItem& piece, std::int64_t playerLevel);
std::int64_t strengthenPrice(const PackItem& piece);
const RefineRow* refinement(const PackItem& piece);          // at its level
const BreakthroughRow* breakthrough(const PackItem& piece);  // likewise
bool isRefined(const PackItem& piece);                       // as far as it goes
bool isBrokenThrough(const PackItem& piece);                 // likewise

// What gives spirit gear experience, from the least on.
struct Polish {
    ItemId mId{};
    std::int64_t exp{};
};
std::vector<Polish> polishes();
std::int64_t polished(const PackItem& piece);                   // all the experience that is in it
PackItem refinedWith(const PackItem& piece, std::int64_t exp);  // more than the last level takes is lost
bool wastes(const PackItem& piece, std::int64_t exp);           // more than half of it

bool canStrengthen(const PackItem& piece, const Means& means);
bool canRefine(const PackItem& piece, const Means& means);
bool canBreakThrough(const PackItem& piece, const Means& means);  // spirit gear
