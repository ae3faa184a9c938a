/*
 * Gives the strategy book's views the names by which they are opened.
 */
#pragma once
// The strategy book.
#include "game/base/view_name.hpp"

VIEW_NAME(STRATEGY, "strategy.StrategyView")
VIEW_NAME(STRATEGY_2, "strategy.StrategyView_2")
VIEW_NAME(STRATEGY_3, "strategy.StrategyView_3")
VIEW_NAME(STRATEGY_INTRO, "strategy.StrategyIntroView")
