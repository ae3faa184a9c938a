#pragma once
#include <cstdint>

struct InvitationRewards {        // INVITATEAWARD
    std::int32_t count{}, got{};  // players, and a bit for each reward
};
