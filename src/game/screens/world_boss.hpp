/*
 * Ties the three boss names to views below `boss`.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(BOSS_MAIN, "boss.BossMainView")
VIEW_NAME(BOSS_ONEKEY, "boss.BossOneKeyView")
VIEW_NAME(BOSS_SHOP, "boss.BossShopView")
