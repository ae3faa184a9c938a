/*
 * Names the gift code screen, so callers need no path.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(GIFTPACKCODE, "acitve.GiftPackCodeView")
