#pragma once
// How far the player has come on the way to the next VIP level.
#include <cstdint>

#include "platform/widgets.hpp"

struct VipProgress {
    std::int32_t level{}, next{};  // who has none yet is shown the first
    std::int64_t exp{}, need{};    // diamonds recharged in all, and for the next level
    bool isTop{};

    std::int64_t missing() const { return need - exp; }
};
VipProgress vipProgress();

// "60/100" over a bar.
void showVipBar(Node& bar, std::int64_t exp, std::int64_t need);
