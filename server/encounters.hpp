#pragma once
// Whom players meet on their adventures, for a while.
#include "server/player.hpp"

void walkOn(Player& player);  // one step of the way: somebody may stand there
