/*
 * Gives the view of the first charge its name.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACT_FIRST_CHANGE, "acitve.ActiveFirstChargeView")
