// Duels with players of other servers, and their replays.
#include "game/common/battle_mode.hpp"
#include "game/screens/duels.hpp"
#include "message/duels.hpp"
#include "message/player.hpp"

namespace {

// Turns the server's reply to a duel into the gains on the result page and sets up two battles,
// the duel itself and its replay, each of which leads back to its own view.
BattleResult duel(const FightData& battle, bool won) {
    const auto& reply = replyOf<DuelFightReply>(battle);
    BattleResult result{.gains = {moneyGain(money::honour, reply.gotRy)}};
    // The honour above is listed either way, but the score only after a win or when the reply sets
    // dshu.
    if (won || reply.dshu) result.gains.push_back({.caption = uiText("RES_RES_33_0"), .amount = reply.gotDuelScore});
    return result;
}

BATTLE(cross, {.land = "duel-deck",
               .opening = BattleMode::versus,
               .names = BattleMode::opponent,
               .result = duel,
               .leave = leadTo<view::CROSS_WAR>})
BATTLE(crossVideo, {.land = "plains", .won = true, .result = justOver, .leave = leadTo<view::CROSS_WAR_MAIN>})

}  // namespace
