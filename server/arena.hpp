#pragma once
// The ladder of all who live here.
#include "server/server.hpp"

std::int32_t arenaRankOf(GameServer& server, Player& player);  // who comes for the first time stands at its end
