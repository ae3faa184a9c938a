#pragma once
// What the screens about the VIP levels are opened with.
#include <cstdint>

struct VipReached {  // VIP_TIPS
    std::int32_t vip{};
};
