// Battles for an island, and for what others have dug there.
#include "game/common/battle_mode.hpp"
#include "game/conf/item_conf.hpp"
#include "message/battle_replies.hpp"

namespace {

BattleResult islandTaken(const FightData& battle, bool won) {
    constexpr std::size_t shown = 3;
    if (!won) return {};
    return {.grade = 0, .things = {{firstOf(replyOf<IslandFight>(battle).awards, shown)}}};
}

BattleResult islandRobbed(const FightData& battle, bool won) {
    const auto& reply = replyOf<IslandRobbery>(battle);
    if (!won) return {};
    const ItemId worth = conf::Item().getArg1(reply.resType).arg5;
    BattleResult::Gain gain = gainOf({worth ? worth : reply.resType, reply.gotCount});
    gain.caption = uiText("DEC_ERR_09");
    return {.gains = {gain}};
}

BATTLE(dig, {.land = "plains", .countsTurns = false, .result = islandTaken, .leave = leadTo<view::DIG_MIAN>})
BATTLE(digRob,
       {.land = "plains", .opening = BattleMode::versus, .result = islandRobbed, .leave = leadTo<view::DIG_MIAN>})

}  // namespace
