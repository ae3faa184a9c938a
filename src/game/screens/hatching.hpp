#pragma once
// What the screens about hatching eggs are opened with. ACTIVITYHATCHAWARD takes a `HatchClaimReply`.
#include "message/hatching.hpp"

struct HatchEgg {  // ACTIVITYHATCHSTART
    std::int32_t egg{};
    HatchingReply now;  // what lies in the nest
};
