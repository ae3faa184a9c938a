#pragma once
// What the wheels cost, and what is on them.
#include "message/token_wheel.hpp"

struct WheelField {
    ItemEntry item;
    std::int32_t weight{};  // how likely
};
std::vector<WheelField> wheelFields(std::int32_t event);
std::vector<ItemId> wheelTokens();  // a turn takes one of each
inline constexpr std::int32_t turnsAtOnce = 10;
