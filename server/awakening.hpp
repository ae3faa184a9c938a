#pragma once
// How far the places of a player's line-up are awake, for whoever gives him a start.
#include "server/player.hpp"

void awakenTo(Player& player, std::int32_t place, std::int32_t level);  // with all holes of that level empty
