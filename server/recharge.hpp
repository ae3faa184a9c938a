#pragma once
// What players pay for with money, and the VIP levels that they reach by it.
#include "server/player.hpp"

// Once for each order, however often the platform tells of it. False: nothing is sold for so many yuan.
bool credit(Player& player, const std::string& order, std::int32_t yuan);
void reachVip(Player& player, std::int32_t level);  // also as a present; nobody falls
