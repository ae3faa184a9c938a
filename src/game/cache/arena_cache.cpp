/*
 * Resets the arena's state, switches the side of the stairs, and finds the player's entry by role
 * id.
 */
#include "game/cache/arena_cache.hpp"

#include "game/cache/player_cache.hpp"

FEATURE(cache, Arena, ArenaCache)

void ArenaCache::init() {
    ladder.clear();
    badges = 0;
    drawn_.clear();
    flag_ = 1;
}

void ArenaCache::updateJJCFlag(int index) {
    // 3 - flag_ swaps 1 and 2.
    if (index % 2 != 0) flag_ = 3 - flag_;
}

const LadderEntry* ownEntry(const LadderList& ladder) {
    const auto own = std::ranges::find(ladder, cache::Player().getRoleId(), &LadderEntry::uId);
    return own == ladder.end() ? nullptr : &*own;
}
