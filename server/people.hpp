#pragma once
// Friends, the stamina that they give each other, and whom a player does not want to hear of.
#include "server/server.hpp"

int silenceBetween(Player& player, Id64 other);  // a status, when one of the two has the other on his black list
