#pragma once
// A card is the master of what it wears when all pieces of a group have come far enough: there are four such tracks.
#include <algorithm>
#include <limits>
#include <map>

#include "message/gear_tables.hpp"

struct MasterTrack {
    std::int32_t id{};  // its rows begin there
    std::int32_t firstPart{}, lastPart{};
    std::int32_t property{};  // of the pieces
    std::int32_t ofCard{};    // the property in which the card has its level
};
inline constexpr MasterTrack masterTracks[] = {
    {410000, 1, 4, 303, 320},  // strengthened
    {420000, 1, 4, 311, 321},  // refined
    {430000, 5, 6, 311, 322},  // spirit gear: refined
    {440000, 5, 6, 303, 324},  // broken through
};

const MasterRow* masterRow(const MasterTrack& track, std::int64_t level);  // none beyond the last
std::int64_t masterLevel(const MasterTrack& track, std::int64_t lowest);
inline std::int64_t neededFor(const MasterRow& row) { return row.levels.empty() ? 0 : row.levels.front(); }

// What the least of its pieces has reached, by part. 0: one is missing.
template <class Piece>
std::int64_t lowestOf(const MasterTrack& track, const std::map<std::int32_t, Piece>& worn) {
    std::int64_t lowest = std::numeric_limits<std::int64_t>::max();
    for (std::int32_t part = track.firstPart; part <= track.lastPart; ++part) {
        const auto piece = worn.find(part);
        lowest = std::min(lowest, piece == worn.end() ? 0 : piece->second->property(track.property));
    }
    return lowest;
}
