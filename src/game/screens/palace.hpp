/*
 * Names the palace screen and its separate OPENACTPALACE counterpart.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(OPENACTPALACE, "acitve.OpenEvoPalaceView")
VIEW_NAME(PALACE, "acitve.EvolutionPalaceView")
