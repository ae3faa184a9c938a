#pragma once
// What the player has to grow with, for the rules that say whether he can: canRefine(piece, means()).
#include "message/rules/means.hpp"

Means means();  // for this frame: it points at what the stores hold
