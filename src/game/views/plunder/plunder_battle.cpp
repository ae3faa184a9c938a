// Battles for the pieces that another player holds.
#include "game/common/battle_mode.hpp"
#include "message/plunder.hpp"

namespace {

BattleResult plunder(const FightData& battle, bool won) {
    const auto& reply = replyOf<PlunderFight>(battle);
    if (!won) return {};
    BattleResult result{.cards = reply.flopItems};
    if (!reply.dropItems.empty()) result.things = {{firstOf(reply.dropItems, 1), uiText("RES_TEAM_113")}};
    return result;
}

BATTLE(plunder, {.opening = BattleMode::versus, .result = plunder, .leave = leadTo<view::QD_TOP_LIST>})

}  // namespace
