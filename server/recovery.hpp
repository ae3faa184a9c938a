#pragma once
// Attempts of a player that come back one by one.
#include "server/deeds.hpp"

struct Recovery {
    std::int32_t spent{};  // below 0: he has more than come back by themselves
    std::int64_t since{};  // when the last one came back
    FIELDS(Recovery, spent, since);

    std::int32_t left(std::int32_t most, std::int64_t now, std::int64_t interval);
    std::int64_t toNext(std::int64_t now, std::int64_t interval) const {
        return spent > 0 ? since + interval - now : 0;
    }
};

// For players who use one of these things; a feature keeps its attempts as `attacks`:
//     const Deeds drummed{restoreAttacks<PRO_USE_BOSS, Struck>};
template <const auto& things, class Kept>
void restoreAttacks(Player& player, Deed deed, std::int64_t count, std::int32_t which) {
    if (deed == Deed::itemUsed && std::ranges::count(things, which))
        player.state<Kept>().attacks.spent -= static_cast<std::int32_t>(count * player.server().items.find(which)->exp);
}
