/*
 * Names two separate egg screens, one of them for hitting eggs.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACT_EGG_VIEW, "acitve.ActiveEggView")
VIEW_NAME(HITEGG, "acitve.HitEggView")
