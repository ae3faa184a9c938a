/*
 * Names the praise, rich rank and yesterday's rank screens.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(OPENACTPRAISE, "acitve.ActivePraiseView")
VIEW_NAME(OPEN_YESTERDAY_RANK, "acitve.YesterdayRankView")
VIEW_NAME(RICHRANK, "acitve.RichRankView")
