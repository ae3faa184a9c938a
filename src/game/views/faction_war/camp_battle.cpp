// Replays of the war between the camps.
#include "game/common/battle_mode.hpp"
#include "game/manager/net_mgr.hpp"
#include "message/faction_war.hpp"
#include "message/player.hpp"
#include "platform/tones.hpp"

namespace {

// Prepares the replay of a camp battle under the name campVideo. takeSides sets mode.won from the
// reply, campReplay turns a victory into badges and words about streaks, and backToTheField
// returns to the camp screen and asks for the camps anew. A defeat gives an empty result.
BattleResult campReplay(const FightData& battle, bool won) {
    const auto& reply = replyOf<CampReplayReply>(battle);
    if (!won) return {};
    BattleResult result;
    if (reply.badges > 0) result.gains = {moneyGain(money::badges, reply.badges)};
    // Adds three pieces of text, so that only the number between them is coloured.
    const auto tell = [&](const char* what, std::int32_t victories, Color color, const char* end) {
        result.words.push_back({.text = uiText(what)});
        result.words.push_back({.text = toText(victories), .color = color});
        result.words.push_back({.text = uiText("DEC_ERR_68") + end});
    };
    // A streak of 0 means that none was ended and gets no words. The line break parts this
    // sentence from the one about the player's own streak, which follows every victory.
    if (reply.endedStreak > 0) tell("DEC_ERR_69", reply.endedStreak, tone::bad, "\n");
    tell("DEC_ERR_67", reply.ownStreak, tone::good, "");
    return result;
}

// The report tells who has won, but not whose side the player is on.
void takeSides(BattleMode& mode, const FightData& battle) { mode.won = replyOf<CampReplayReply>(battle).selfWin == 1; }

void backToTheField(const FightData&, bool) {
    backTo(view::CAMP_MIAN, [](BaseView&) { mgr::NetMgr().send(CampAsk{}); });
}

BATTLE(campVideo, {.land = "plains",
                   .opening = BattleMode::versus,
                   .names = BattleMode::both,
                   .result = campReplay,
                   .leave = backToTheField,
                   .adapt = takeSides})

}  // namespace
