/*
 * Turns the lowest progress among a track's pieces into a master level, climbing row by row until
 * one asks for more.
 */
#include "message/rules/masters.hpp"

const MasterRow* masterRow(const MasterTrack& track, std::int64_t level) {
    // Ids are the track's base plus the level: 410000 at level 3 is row 410003.
    const MasterRow* row = gearTables().strengthMasters.find(track.id + level);
    return row ? row : gearTables().refineMasters.find(track.id + level);
}

std::int64_t masterLevel(const MasterTrack& track, std::int64_t lowest) {
    const MasterTopRow* top = gearTables().masterTops.find(track.id);
    std::int64_t level = 0;
    while (top && level < top->maxlv) {
        const MasterRow* next = masterRow(track, level + 1);
        if (!next || neededFor(*next) > lowest) break;
        ++level;
    }
    return level;
}
