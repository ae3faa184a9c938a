// What follows a battle of the arena.
#include "game/cache/arena_cache.hpp"
#include "game/common/after_battle.hpp"
#include "game/common/navigation.hpp"
#include "message/arena.hpp"

namespace {

// Gives 0 when the player has no entry of his own, which is less than a rank of 1 or more.
std::int32_t rankIn(const LadderList& ladder) {
    const LadderEntry* own = ownEntry(ladder);
    return own ? own->uRank : 0;
}

void backToLadder(const FightData&, bool won) {
    ArenaCache& arena = cache::Arena();
    // Rank 5 in ladder against 9 in getJJCData updates the flag; equal ranks leave it.
    if (rankIn(arena.ladder) < rankIn(arena.getJJCData())) arena.updateJJCFlag(cache::Fight().curFightIndex);
    G_FightFromEnd({.type = FightEnd::arena, .result = won ? FightEnd::victory : FightEnd::defeat});
}

AFTER_BATTLE(athletics, {.leave = backToLadder})

}  // namespace
