/*
 * Names the dungeon screen, its choice and its award preview.
 */
#pragma once
// The daily dungeons.
#include "game/base/view_name.hpp"

VIEW_NAME(FUBEN_DAY, "acitve.DayFubenView")
VIEW_NAME(FUBEN_DAY_REWARD, "acitve.DayFubenChooseView")
VIEW_NAME(PREVIEW, "acitve.DayFubenAwardPreview")
