// Replays of the battles on the world map.
#include "game/common/battle_mode.hpp"

BATTLE(bigWorldVideo, {.won = true, .result = justOver, .leave = leadTo<view::DWORLD_MAIN>})
