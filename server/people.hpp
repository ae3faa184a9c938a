#pragma once
// Friends, the stamina that they give each other, and whom a player does not want to hear of.
#include "message/friends.hpp"
#include "server/server.hpp"

std::optional<Acquaintance> seen(GameServer& server, Id64 who);  // as others see him; nothing: nobody
int silenceBetween(Player& player, Id64 other);  // a status, when one of the two has the other on his black list
