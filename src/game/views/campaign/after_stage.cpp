// What follows the battles of the campaign: what was won, and then its map, at the stage that was fought.
#include "game/common/after_battle.hpp"
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "message/campaign.hpp"

namespace {

// After a defeat the result is empty and the reply is not read. After a victory the first money
// and the experience are listed even at 0, the second money only if there is some.
BattleResult stageWon(const FightData& battle, bool won) {
    constexpr std::size_t inSight = 6;
    if (!won) return {};
    const auto& reply = replyOf<StageFightReply>(battle);
    BattleResult result{
        .gains = {{.sign = "money:1", .amount = reply.moneyJb}, {.sign = "money:exp", .amount = reply.exp}},
        .things = {{.items = bestFirst(reply.items, inSight)}}};
    if (reply.moneyZs > 0) result.gains.push_back({.sign = "money:2", .amount = reply.moneyZs});
    return result;
}
// With grade 0 and no title of its own, the end screen writes that the fight is over, whoever won.
BattleResult artifactWon(const FightData&, bool) { return {.grade = 0}; }

// The type is a template argument so that each mode can hand over a plain function with the same
// signature.
template <FightEnd::Type type>
void backToTheRoad(const FightData&, bool won) {
    G_FightFromEnd({.type = type, .result = won ? FightEnd::victory : FightEnd::defeat});
}

}  // namespace

AFTER_BATTLE(copy, {.result = stageWon, .leave = backToTheRoad<FightEnd::stage>})
AFTER_BATTLE(artifact, {.result = artifactWon, .leave = backToTheRoad<FightEnd::artifact>})
