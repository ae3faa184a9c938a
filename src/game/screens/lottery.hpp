/*
 * Names the lottery's main screen, award page and award rank.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(AWARDRANK, "acitve.AwardRankView")
VIEW_NAME(AWARD_PAGE, "acitve.Award_pageView")
VIEW_NAME(MAINLOTTERY, "acitve.MainLotteryView")
