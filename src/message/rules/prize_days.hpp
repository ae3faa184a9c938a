#pragma once
// The prizes that are won one a day.
#include "message/prize_days.hpp"

struct DayPrize {
    ItemEntry item;
    std::int32_t weight{};  // how likely, among those that are left
};
std::vector<DayPrize> dayPrizes(std::int32_t event);
