/*
 * Names the two separate screens for players who come back.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(COME_BACK_GIFT, "acitve.ComeBackGiftView")
VIEW_NAME(OLDPLAY, "acitve.OldPlayView")
