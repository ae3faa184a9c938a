#pragma once
// Attempts of a player that come back one by one.
#include "message/record.hpp"

struct Recovery {
    std::int32_t spent{};  // below 0: he has more than come back by themselves
    std::int64_t since{};  // when the last one came back
    FIELDS(Recovery, spent, since);

    std::int32_t left(std::int32_t most, std::int64_t now, std::int64_t interval);
    std::int64_t toNext(std::int64_t now, std::int64_t interval) const {
        return spent > 0 ? since + interval - now : 0;
    }
};
