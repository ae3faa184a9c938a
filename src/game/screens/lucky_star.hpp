/*
 * Names three lucky star screens, each with its award screen. The second and third have paths of
 * their own but pass the first one's class name as third argument.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(LUCKY_STAR_AWARD, "acitve.LuckyAward")
VIEW_NAME(LUCKY_STAR_AWARD2, "acitve.LuckyAward2", "LuckyAward")
VIEW_NAME(LUCKY_STAR_AWARD3, "acitve.LuckyAward3", "LuckyAward")
VIEW_NAME(LUCKY_STAR_VIEW, "acitve.LuckyStarView")
VIEW_NAME(LUCKY_STAR_VIEW2, "acitve.LuckyStarView2", "LuckyStarView")
VIEW_NAME(LUCKY_STAR_VIEW3, "acitve.LuckyStarView3", "LuckyStarView")
