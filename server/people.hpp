#pragma once
// Friends, the stamina that they give each other, and whom a player does not want to hear of.
#include "message/people.hpp"
#include "server/server.hpp"

std::optional<Acquaintance> seen(GameServer& server, Id64 who);  // as others see him; nothing: nobody
std::vector<Id64> friendsOf(Player& player);
int silenceBetween(Player& player, Id64 other);  // a status, when one of the two has the other on his black list
