#pragma once
// What the screens about the VIP levels are opened with.
#include <cstdint>

#include "game/base/view_name.hpp"

VIEW_NAME(VIP, "vip.VipView")
VIEW_NAME(VIP_TIPS, "vip.VipTipsView")

struct VipReached {  // VIP_TIPS
    std::int32_t vip{};
};
