// Replays of the war between the camps.
#include "game/cache/faction_war_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/faction_war.hpp"
#include "message/player.hpp"
#include "platform/tones.hpp"

namespace {

// Prepares the replay of a camp battle from the match inside the reply. takeSides compares the
// winning camp with the player's own, campReplay lists badges and streaks for a victory, and
// backToTheField returns to the camp screen and asks for its state again. A defeat gives an empty
// result.
BattleResult campReplay(const FightData& battle, bool won) {
    const CampMatch& match = replyOf<CampReplayReply>(battle).match;
    if (!won) return {};
    BattleResult result;
    if (match.badges > 0) result.gains = {moneyGain(money::badges, match.badges)};
    // Only the number gets a colour, which is why each sentence is added in three pieces.
    const auto tell = [&](const char* what, std::int32_t victories, Color color, const char* end) {
        result.words.push_back({.text = uiText(what)});
        result.words.push_back({.text = toText(victories), .color = color});
        result.words.push_back({.text = uiText("DEC_ERR_68") + end});
    };
    // Left out when no streak was ended; otherwise its line break puts the player's own streak on
    // the next line.
    if (match.endedStreak > 0) tell("DEC_ERR_69", match.endedStreak, tone::bad, "\n");
    tell("DEC_ERR_67", match.streak, tone::good, "");
    return result;
}

// The report tells who has won, but not whose side the player is on.
void takeSides(BattleMode& mode, const FightData& battle) {
    // The player's camp comes from the cache, which must be filled before a replay: winner 2 is a
    // victory only for a player of camp 2.
    mode.won = replyOf<CampReplayReply>(battle).match.winner == cache::Camp().getData().selfUserInfo.camp;
}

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
