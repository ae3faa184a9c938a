/*
 * Names the invitation screens, two of them with paths ending in _tw, and defines what the award
 * screen is opened with.
 */
#pragma once
#include <cstdint>

#include "game/base/view_name.hpp"

VIEW_NAME(INVITATEAWARD, "acitve.InvitateAwardView")
VIEW_NAME(INVITATEDFRIENDLIST, "acitve.InvitatedFriend")
VIEW_NAME(INVITATEFRIEND, "acitve.InvitationView")
VIEW_NAME(INVITATEFRIEND_TW, "acitve.InvitationView_tw")
VIEW_NAME(PRAISE, "acitve.PraiseView_tw")

struct InvitationRewards {        // INVITATEAWARD
    // Both start at 0. With the bits of value 1 and 4 set, got is 5: two rewards, not five.
    std::int32_t count{}, got{};  // players, and a bit for each reward
};
