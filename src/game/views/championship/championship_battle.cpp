// Replays of the championship.
#include "game/common/battle_mode.hpp"

BATTLE(kingVideo, {.land = "plains", .won = true, .result = justOver, .leave = leadTo<view::CROSS_2_VIEDO>})
