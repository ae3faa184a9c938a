/*
 * Gives the screen of daily activities its identifier and path.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(EVERY_DAY_VIEW, "acitve.ActiveEverydayView")
