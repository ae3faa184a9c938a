#pragma once
// What players buy for diamonds on top of what a day gives them.
#include "message/rules/extras.hpp"
#include "server/player.hpp"

// One more, or several at once, as far as the player's VIP level allows it and his diamonds go. Gives a status; 0: it
// is paid. `which`: of several that are counted apart, like stages.
int buyAttempt(Player& player, Extra extra, std::int32_t which = 0, std::int32_t times = 1);
std::int32_t boughtToday(Player& player, Extra extra, std::int32_t which = 0);
