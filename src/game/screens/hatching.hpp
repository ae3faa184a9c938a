#pragma once
// What the screens about hatching eggs are opened with. ACTIVITYHATCHAWARD takes a `HatchClaimReply`.
#include "game/base/view_name.hpp"
#include "message/hatching.hpp"

VIEW_NAME(ACTIVITYHATCH, "acitve.HatchView")
VIEW_NAME(ACTIVITYHATCHAWARD, "acitve.HatchResultView")
VIEW_NAME(ACTIVITYHATCHSTART, "acitve.HatchStartView")

struct HatchEgg {  // ACTIVITYHATCHSTART
    std::int32_t egg{};
    HatchingReply now;  // what lies in the nest
};
