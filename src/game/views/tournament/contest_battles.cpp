// Battles of the tournament that are watched: of others, and the one that introduces it.
#include "game/common/battle_mode.hpp"

namespace {

BattleResult introduction(const FightData&, bool) { return {.words = {{.text = uiText("RES_RES_95"), .size = 22}}}; }

BATTLE(contestVideo, {.land = "hall",
                      .opening = BattleMode::versus,
                      .names = BattleMode::both,
                      .won = true,
                      .result = justOver,
                      .leave = leadTo<view::CONTEST_MAIN>})
BATTLE(contest, {.skips = false, .result = introduction, .leave = leadTo<view::FUNBENVIEW>})

}  // namespace
