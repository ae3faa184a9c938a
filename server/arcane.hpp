#pragma once
// The arcane trees of who comes with grown cards: as far as others have them at that level.
#include "server/player.hpp"

void learn(Player& player, std::int64_t level);
