/*
 * Reckons from the clock alone which season and phase is under way, counting local seconds from a
 * Monday.
 */
#include "server/season.hpp"

#include <numeric>

#include "platform/calendar.hpp"

Phase phaseAt(const std::vector<std::int64_t>& lengths, std::int64_t now) {
    // The first of January 1970 was a Thursday, so Monday came four days later.
    constexpr std::int64_t firstMonday = 4 * aDay;  // since 1970
    const std::int64_t whole = std::accumulate(lengths.begin(), lengths.end(), std::int64_t{0});
    if (whole <= 0) return {};
    const std::int64_t since = now + calendarTime(now).tm_gmtoff - firstMonday;
    // With lengths 100 and 50, 1120 seconds give season 7, phase 1, 70 passed and 30 left.
    Phase phase{.season = since / whole, .began = now - since % whole};
    std::int64_t passed = since % whole;
    for (const std::int64_t length : lengths) {
        ++phase.number;
        phase.left = length - passed;
        phase.part = static_cast<double>(passed) / static_cast<double>(length);
        if (phase.left > 0) break;
        passed -= length;
    }
    return phase;
}
