#pragma once
// Competitions have no timer: where they stand follows from the time whenever somebody asks.
#include <cstdint>
#include <vector>

struct Phase {
    std::int64_t season{};  // grows by one with each
    std::int64_t began{};   // the season
    std::int32_t number{};  // of the phase, from 1
    std::int64_t left{};    // seconds
    double part{};          // of it that has passed
};
// `lengths`: of the phases in seconds, again and again. Those of whole days begin at midnight, those of whole weeks on
// Monday.
Phase phaseAt(const std::vector<std::int64_t>& lengths, std::int64_t now);

// Brings a competition up to now; it keeps its `season` and its `phase`. Those that nobody has asked about are still
// fought out: the one that had begun, and the last one before today's. With other lengths of the phases the number of a
// season may fall.
template <class All, class Begin, class Enter>
void catchUp(All& all, const Phase& now, std::int32_t lastPhase, Begin begin, Enter enter) {
    const auto goOnTo = [&](std::int32_t phase) {
        while (all.phase < phase) {
            ++all.phase;
            enter(all);
        }
    };
    while (all.season != now.season) {
        if (all.phase > 0) goOnTo(lastPhase);
        begin(all, all.season < now.season - 1 ? now.season - 1 : now.season);
    }
    goOnTo(now.number);
}
