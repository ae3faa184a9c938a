/*
 * Sets up the battle mode newer, with isGrave on and countsTurns off.
 */
#include "game/common/battle_mode.hpp"

BATTLE(newer, {.isGrave = true, .countsTurns = false})
