/*
 * Names the level race screen and the one for its awards.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACTIVE_LEVEL, "acitve.RankLevel")
VIEW_NAME(ACTIVE_LEVEL_AWARD, "acitve.RankLevelAward")
