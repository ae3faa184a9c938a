/*
 * Ties the identifiers for the cross-server championship screens, from groups and guesses to
 * videos, rewards and the winner, to their dotted paths.
 */
#pragma once
// The championship with other servers.
#include "game/base/view_name.hpp"

VIEW_NAME(CROSS_2_GROUP, "cross.Cross2GroupView")
VIEW_NAME(CROSS_2_GUESS, "cross.Cross2CompareView")
VIEW_NAME(CROSS_2_MIAN, "cross.Cross2MainView")
VIEW_NAME(CROSS_2_REWARD, "cross.Cross2RewardView")
VIEW_NAME(CROSS_2_VIEDO, "cross.Cross2VideoView")
VIEW_NAME(CROSS_2_WINNER, "cross.Cross2WinnerView")
VIEW_NAME(CROSS_VIDEO_TRUE, "cross.CrossVideoTrueView")
