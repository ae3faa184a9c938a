/*
 * Looks up what awakening rows give at the line-up's current level. Holes are found by a number
 * that packs place, level and hole together; the tables know no place, so their lookups pass place
 * 0, while the player's own map of filled holes keeps it.
 */
#include "message/rules/awakening.hpp"

#include "platform/engine.hpp"

const AwakeningTables& awakeningTables() { return engine().files().kept<AwakeningTables>(); }

const HoleRow* holeAt(std::int32_t level, std::int32_t hole) {
    return awakeningTables().holes.find(holeKey(0, level, hole));
}

bool isFilled(const AwakeningReply& state, std::int32_t place, std::int32_t hole) {
    return state.holeMap.contains(holeKey(place, state.awakenLev, hole));
}

bool areAllFilled(const AwakeningReply& state, std::int32_t place) {
    for (std::int32_t hole = 1; hole <= holesOfLevel; ++hole)
        if (!isFilled(state, place, hole)) return false;
    return true;
}

PropertyMap worthOf(const AwakeningReply& state) {
    PropertyMap worth;
    const auto add = [&](const auto* row) {
        if (row)
            for (const Property& gift : row->props) worth[gift.type] += gift.value;
    };
    add(awakeningTables().levels.find(state.awakenLev));
    // The last digit of a key is its hole: place 2, level 13, hole 4 make 1'021'304, and % 10
    // gives 4.
    for (const auto& [key, filled] : state.holeMap) add(holeAt(state.awakenLev, key % 10));
    return worth;
}

const AwakeningTalentRow* talentsUpTo(std::int32_t level) {
    const AwakeningTalentRow* last = nullptr;
    // This relies on the rows coming in ascending order of id, since a later match replaces an
    // earlier one.
    for (const AwakeningTalentRow& talent : awakeningTables().talents)
        if (talent.id <= level) last = &talent;
    return last;
}
