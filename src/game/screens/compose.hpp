#pragma once
// Five things make one.
#include "game/base/view_name.hpp"

VIEW_NAME(COMPOSE, "compose.ComposeView")
VIEW_NAME(COMPOSELIST, "compose.CompseChooseView")
