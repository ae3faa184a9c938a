/*
 * Lets callers open the investment screen without spelling its path.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACTIVE_TOUZI, "acitve.TouZiView")
