/*
 * Names the screens for sign-in, daily, level and seven-day gifts; EVERYDAYGIFT and
 * EVERYDAYGIFT_NEW lead to different paths.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACTIVE_BETA_SIGN, "acitve.ActiveBetaSignView")
VIEW_NAME(EVERYDAYGIFT, "acitve.EveryDayGiftView")
VIEW_NAME(EVERYDAYGIFT_NEW, "acitve.EveryDayGiftViewNew")
VIEW_NAME(LEVELBIGIFT, "acitve.LevelBigGiftView")
VIEW_NAME(TEST7DAYS, "acitve.Test7DaysView")
