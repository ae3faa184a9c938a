/*
 * Works out how far a player's cores and stars have come, from the tables that the engine keeps
 * and the maps in the reply, and changes neither. A core's step counts its filled slots and moves
 * on to core::opened once its box is open. A star's experience decides both whether the next star
 * opens and how much of its own reward is earned.
 */
#include "message/rules/science_core.hpp"

#include "message/item_kinds.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/growth_tables.hpp"
#include "platform/engine.hpp"

const CoreTables& coreTables() { return engine().files().kept<CoreTables>(); }

std::int32_t stepOf(const CoresReply& state, ItemId card) {
    const auto step = state.allStep.find(card);
    return step == state.allStep.end() ? 0 : step->second;
}

// With four slots in cons only step 4 passes: 3 still lacks a copy, and 5 is core::opened.
bool isFull(const CoreRow& core, std::int32_t step) { return step >= std::ssize(core.cons) && step < core::opened; }

// Qualities 4 to 7 become stars 1 to 4, so quality 6 gives 6 - 4 + 1 = 3. Others are clamped into
// that range, and a card without an item row counts as star 1.
std::int32_t starOf(const CoreRow& core) {
    constexpr std::int32_t firstQuality = 4, lastQuality = 7;
    const ItemRow* card = growthTables().items.find(core.id);
    return std::clamp(card ? card->color : firstQuality, firstQuality, lastQuality) - firstQuality + 1;
}

// A star opens by experience already in it, or because the open star before it is full; both also
// need the level. The chain moves on one row at a time, so the rows must come in rising id.
std::int32_t openStar(const CoresReply& state, std::int64_t level) {
    const Table<StarRow>& stars = coreTables().stars;
    std::int32_t open = 1;
    for (const StarRow& star : stars) {
        const auto found = state.starExp.find(star.id);
        const std::int64_t experience = found == state.starExp.end() ? 0 : found->second;
        if (experience > 0 && level >= star.lv) open = std::max(open, star.id);
        const StarRow* next = stars.find(star.id + 1);
        if (open == star.id && next && experience >= star.total_exp && level >= next->lv) open = next->id;
    }
    return open;
}

// openStar gives at least 1 whatever the level, so the star's own level is checked here as well.
bool isUsable(const CoresReply& state, std::int32_t star, std::int64_t level) {
    const StarRow* row = coreTables().stars.find(star);
    return row && star <= openStar(state, level) && level >= row->lv;
}

bool takes(const CoreRow& core, std::int32_t step, const PackItem& copy) {
    // The range check must come before cons is indexed; it also makes a full or opened core refuse
    // every copy.
    if (copy.mId != core.id || step < 0 || step >= std::ssize(core.cons)) return false;
    return copy.property(item_property::STAGE) == core.cons[static_cast<std::size_t>(step)] &&
           copy.property(item_property::EVOLUTION) == 0 && levelOf(copy) == 1 && isSpare(copy);
}

PropertyMap giftOf(const CoreRow& core, std::int32_t step) {
    PropertyMap gift;
    // Each row of property holds the total up to its step, so only the last filled one is read.
    // Step 5 with four rows still gives the fourth.
    const std::size_t filled = std::min(static_cast<std::size_t>(std::max(0, step)), core.property.size());
    if (filled > 0)
        for (const auto& one : core.property[filled - 1])
            if (one.size() > 1) gift[static_cast<std::int32_t>(one[0])] += one[1];
    return gift;
}

// Halves count as whole.
std::int64_t percentOf(const CoresReply& state, const StarRow& star) {
    const auto found = state.starExp.find(star.id);
    const std::int64_t experience =
        found == state.starExp.end() ? 0 : std::clamp<std::int64_t>(found->second, 0, star.total_exp);
    // Adding half the divisor rounds to the nearest: 1 of 8 gives (200 + 8) / 16 = 13.
    return star.total_exp > 0 ? (experience * 200 + star.total_exp) / (2 * star.total_exp) : 0;
}

StarReward rewardOf(const CoresReply& state, const StarRow& star) {
    const auto taken = state.starSign.find(star.id);
    if (taken != state.starSign.end() && taken->second > 0) return StarReward::taken;
    return percentOf(state, star) >= 100 ? StarReward::ready : StarReward::waits;
}
