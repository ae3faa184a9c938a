// Replays of the war between the camps.
#include "game/common/battle_mode.hpp"
#include "message/battle_replies.hpp"
#include "message/player.hpp"
#include "platform/tones.hpp"

namespace {

BattleResult campReplay(const FightData& battle, bool won) {
    const auto& reply = replyOf<CampReplay>(battle);
    if (!won) return {};
    BattleResult result{.gains = {moneyGain(money::badges, reply.badges)}};
    const auto tell = [&](const char* what, std::int32_t victories, Color color, const char* end) {
        result.words.push_back({.text = uiText(what)});
        result.words.push_back({.text = toText(victories), .color = color});
        result.words.push_back({.text = uiText("DEC_ERR_68") + end});
    };
    if (reply.endedStreak > 0) tell("DEC_ERR_69", reply.endedStreak, tone::bad, "\n");
    tell("DEC_ERR_67", reply.ownStreak, tone::good, "");
    return result;
}

BATTLE(campVideo, {.land = "plains",
                   .opening = BattleMode::versus,
                   .won = true,
                   .result = campReplay,
                   .leave = leadTo<view::CAMP_MIAN>})

}  // namespace
