/*
 * Names the month card screens and the award that follows one.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACT2MONTHCARD, "acitve.Act2MonthCardView")
VIEW_NAME(ACTIVEMONTH, "acitve.active_month")
VIEW_NAME(ACTIVEMONTH_AWARD, "acitve.active_month_award")
