/*
 * Names three recharge screens, each opened by its own identifier.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACTIVE_SUMMER, "acitve.Active_Summer")
VIEW_NAME(FIRST_TOP_R, "acitve.ActiveFirstTop")
VIEW_NAME(FIRST_VIEW_R, "acitve.ActiveFirstView")
