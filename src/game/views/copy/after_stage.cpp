// What follows the battles of the campaign: its map, at the stage that was fought.
#include "game/common/after_battle.hpp"
#include "game/common/navigation.hpp"

namespace {

template <FightEnd::Type type>
void backToTheRoad(const FightData&, bool won) {
    G_FightFromEnd({.type = type, .result = won ? FightEnd::victory : FightEnd::defeat});
}

}  // namespace

AFTER_BATTLE(copy, {.leave = backToTheRoad<FightEnd::stage>})
AFTER_BATTLE(artifact, {.leave = backToTheRoad<FightEnd::artifact>})
