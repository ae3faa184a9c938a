/*
 * Pairs the two debug screens with paths in the debug folder.
 */
#pragma once
// For ourselves.
#include "game/base/view_name.hpp"

VIEW_NAME(DEBUG, "debug.DebugView")
VIEW_NAME(DEBUG_TEST, "debug.DebugTestView")
