/*
 * Puts the standing of the two camps on a screen: points, the player's own side, the balance bar
 * and the time left. When that time is up it asks the server for the state again.
 */
#include "game/views/faction_war/factions.hpp"

#include "game/base/client.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/widgets/countdown.hpp"

std::string campName(std::int32_t camp) { return uiText(camp == faction_war::sun ? "CAMP_SUN" : "CAMP_MOON"); }

void showCamps(Node& in, const CampState& state) {
    using namespace faction_war;
    for (const auto& [camp, place, score] :
         {std::tuple(sun, "sun", state.sunScore), std::tuple(moon, "moon", state.moonScore)}) {
        in.find(place)->find<Label>("points")->setText(toText(score));
        in.find(place)->find("own")->setVisible(state.selfUserInfo.camp == camp);
    }
    const auto ofSun = static_cast<float>(state.sunScore), ofMoon = static_cast<float>(state.moonScore);
    // At 300 to 100 the bar stands at 75. With no points yet the divisor is 1, not 0, and the bar
    // stays at 0.
    in.find<ProgressBar>("balance")->setPercent(100 * ofSun / std::max(1.0F, ofSun + ofMoon));
    in.find<Label>("until")->setText(uiText(state.timeStatu == 1 ? "CAMP_ENDS" : "CAMP_BEGINS"));
    countDown(*in.find<Label>("time"), {.seconds = state.leftTime, .over = [] { mgr::NetMgr().send(CampAsk{}); }});
}
