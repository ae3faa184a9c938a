#pragma once
// Who lives on this server beside the players: their ranks, names, heads and line-ups, for the ladder, the ranks, the
// chat and friendships.
#include "message/team_side.hpp"
#include "server/server.hpp"

const std::vector<TeamSide>& inhabitants(GameServer& server);  // by their rank, from the first
TeamSide sideOf(Player& player);                               // a player, as the others see him
