/*
 * Credits a player with the attempts that have come back over time, and tells how many are left.
 */
#include "server/recovery.hpp"

#include "platform/calendar.hpp"

std::int32_t Recovery::left(std::int32_t most, std::int64_t now, std::int64_t interval) {
    const std::int64_t back = passedSince(since, now) / interval;
    if (spent > 0) spent = static_cast<std::int32_t>(std::max<std::int64_t>(0, spent - back));
    // Moves on by whole intervals, so a started one still counts: after 25 at an interval of 10,
    // two come back and 5 are kept. With nothing spent, the wait starts afresh.
    since = spent > 0 ? since + back * interval : now;
    return most - spent;
}
