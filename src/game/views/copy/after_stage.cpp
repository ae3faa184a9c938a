// What follows the battles of the campaign: its map, at the stage that was fought.
#include "game/common/after_battle.hpp"
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "message/copy.hpp"

namespace {

template <FightEnd::Type type>
void backToTheRoad(const FightData&, bool won) {
    G_FightFromEnd({.type = type, .result = won ? FightEnd::victory : FightEnd::defeat});
}

BattleResult stageFought(const FightData& battle, bool won) {
    const auto& reply = replyOf<StageFightReply>(battle);
    if (!won) return {};
    BattleResult result{
        .gains = {{.sign = "money:1", .amount = reply.moneyJb}, {.sign = "money:exp", .amount = reply.exp}},
        .things = {{bestFirst(reply.items, 6)}}};
    if (reply.moneyZs > 0) result.gains.push_back({.sign = "money:2", .amount = reply.moneyZs});
    return result;
}
BattleResult artifactSeen(const FightData&, bool) { return {.grade = 0}; }

}  // namespace

AFTER_BATTLE(copy, {.result = stageFought, .leave = backToTheRoad<FightEnd::stage>})
AFTER_BATTLE(artifact, {.result = artifactSeen, .leave = backToTheRoad<FightEnd::artifact>})
