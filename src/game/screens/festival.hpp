/*
 * Gives the year celebration screen its identifier and its path.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(YEAR_CELEBRATE, "acitve.YearCelebrateView")
