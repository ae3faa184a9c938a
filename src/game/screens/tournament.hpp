/*
 * Ties the CONTEST_ names to the views of the tournament; those of the winners stand one level
 * deeper, below `contest.win`, and the others directly below `contest`.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(CONTEST_COMPARE, "contest.ContestCompareView")
VIEW_NAME(CONTEST_GROUP, "contest.ContestGroupView")
VIEW_NAME(CONTEST_MAIN, "contest.ContestView")
VIEW_NAME(CONTEST_REWARD, "contest.ContestRewardView")
VIEW_NAME(CONTEST_SHOP, "contest.Contest_shopView")
VIEW_NAME(CONTEST_VIDEO, "contest.ContestVideoView")
VIEW_NAME(CONTEST_WIN_MIAN, "contest.win.Contest_WinnerMain")
VIEW_NAME(CONTEST_WIN_RANK, "contest.win.Contest_WinnerRank")
VIEW_NAME(CONTEST_WIN_SET, "contest.win.Contest_WinnerSet")
VIEW_NAME(CONTEST_WIN_SET_SECOND, "contest.win.Contest_WinnerSetSecond")
