/*
 * Pairs the first, main and rank screens with camp paths.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(CAMP_FIRSTR, "camp.CampFirstView")
VIEW_NAME(CAMP_MIAN, "camp.CampMainView")
VIEW_NAME(CAMP_RANK, "camp.CampRankView")
