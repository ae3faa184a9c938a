#pragma once
// Limits, and lists of tables that go up in steps: limits with the VIP level, prices with each purchase.
#include <algorithm>
#include <cstdint>
#include <limits>
#include <vector>

// From 1. The last entry holds for all that follow, the first for all before it.
inline std::int32_t stepAt(const std::vector<std::int32_t>& list, std::int32_t step) {
    if (list.empty()) return 0;
    return list[static_cast<std::size_t>(std::clamp(step, 1, static_cast<std::int32_t>(list.size())) - 1)];
}

// Counters may come from anywhere, and say anything.
constexpr std::int32_t leftOf(std::int64_t limit, std::int64_t used) {
    return static_cast<std::int32_t>(
        std::clamp<std::int64_t>(limit - used, 0, std::numeric_limits<std::int32_t>::max()));
}
