/*
 * Gives the island screens their data from three sources. Four entries look theirs up by view name
 * through asListed, some name an island or a way by number, and the last two build a whole server
 * reply around the player's own role id.
 */
#include "game/screens/islands.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/unopened.hpp"
#include "message/islands.hpp"
#include "message/rules/islands.hpp"
#include "tools/draw/draw.hpp"

namespace {

// Those that nothing opens know themselves what they need.
template <const ViewName& screen>
std::any asListed() {
    // The view name is a template argument rather than a capture, so every instance is a plain
    // function that can stand in the table by name.
    return Unopened::dataOf(screen);
}

const Example examples[] = {
    {view::DIG_JING, asListed<view::DIG_JING>},
    {view::DIG_JIASU_SECOND, asListed<view::DIG_JIASU_SECOND>},
    {view::DIG_FRIENDLIST, asListed<view::DIG_FRIENDLIST>},
    {view::DIG_HELPTIPS, asListed<view::DIG_HELPTIPS>},
    {view::DIG_SET, [] { return IslandChosen{1}; }},
    {view::DIG_CHALLENGE, [] { return IslandChosen{2}; }},
    {view::DIG_CHOOSE,
     [] {
         return WayChosen{1, 1, 2};
     }},
    {view::DIG_SET_CARD, [] { return CardForIsland{}; }},
    {view::DIG_FRIEND,
     [] {
         return IslandFriendsReply{{{.roleId = cache::Player().getRoleId(),
                                     .roleIcon = 100'000'000,
                                     .level = 42,
                                     .roleName = "守渡口的信差",
                                     .helpCount = 2,
                                     .lastTime = 5000}}};
     }},
    {view::DIG_PROGRESS,
     [] {
         // The island is the player's own and its start lies 5000 before the present server time,
         // so the time gone by is the same whenever the picture is drawn. practiceId gets the same
         // 1, 1, 2 as WayChosen above.
         return IslandReply{.islandId = 1,
                            .state = island::practising,
                            .startTime = cache::Player().getSeverTime() - 5000,
                            .cardId = 231005003,
                            .islandConfId = practiceId(1, 1, 2),
                            .riotState = 2,
                            .roleId = cache::Player().getRoleId(),
                            .styleId = 631500301,
                            .eventStrs = {"40101#09:00#乌茜", "40117#09:30#乌茜#金币#10000", "40104#09:40#2"},
                            .randItems = {{221051001, 10000}, {221051010, 80}}};
     }},
};

}  // namespace
