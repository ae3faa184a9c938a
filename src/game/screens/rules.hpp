#pragma once
// The dialog with the rules of a screen.
#include "game/base/view_name.hpp"

VIEW_NAME(GUIZE, "guize.GuizeView")
