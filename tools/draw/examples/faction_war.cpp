/*
 * Sends the request that belongs to each faction war screen, to look or to join, and hands over no
 * data.
 */
#include "game/screens/faction_war.hpp"
#include "game/manager/net_mgr.hpp"
#include "message/faction_war.hpp"
#include "tools/draw/draw.hpp"

namespace {

std::any inFront() {
    request(CampAsk{});
    return {};
}
std::any atWar() {
    request(CampJoinAsk{});
    return {};
}

const Example examples[] = {
    {view::CAMP_FIRSTR, inFront, Example::seasoned},
    {view::CAMP_MIAN, atWar, Example::seasoned},
};

}  // namespace
