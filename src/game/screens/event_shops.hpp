/*
 * Names two event screens that are opened independently by their identifiers.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACTIVEVIPSHOP, "acitve.ActiveVipShopView")
VIEW_NAME(ACTIVEXIANGOU, "acitve.ActiveXiangou")
