/*
 * Provides the activity hubs and the screens around them with made-up rankings, prizes and
 * records. The hubs first have all activities marked open in the cache. Most examples return their
 * data directly, while the stall returns nothing and has its goods announced a moment later.
 */
#include "game/screens/activities.hpp"
#include "game/base/client.hpp"
#include "game/screens/collections.hpp"
#include "game/screens/diamond_draws.hpp"
#include "game/screens/hatching.hpp"
#include "game/screens/month_cards.hpp"
#include "game/screens/parade.hpp"
#include "game/screens/races.hpp"
#include "game/screens/rich_ranks.hpp"
#include "message/activities.hpp"
#include "message/collections.hpp"
#include "message/diamond_draws.hpp"
#include "message/parade.hpp"
#include "message/races.hpp"
#include "message/rich_ranks.hpp"
#include "tools/draw/draw.hpp"

namespace {

// The group is a template argument so that each hub gets a plain function without parameters, as
// Example takes it.
template <std::int32_t group>
std::any allOf() {
    openAllActivities();
    return HubOpened{.group = group};
}

std::any race() {
    RaceReply race{.openServerTime = 1'805'000'000};
    // The size is read before the row is added, so the values fall from 60 to 56 in the order of
    // the names.
    for (const char* name : {"半勺糖", "三更面馆", "不系舟", "旧雨伞", "阿满"})
        race.rankList.push_back({name, 60 - static_cast<std::int64_t>(race.rankList.size()), 2, "夜灯教团"});
    return race;
}

std::any yesterday() {
    YesterdayReply reply;
    for (const char* name : {"半勺糖", "三更面馆", "不系舟", "旧雨伞", "阿满", "跑调的猎户"}) {
        // Places count from 1. Dividing by them gives a falling order: 6480, 3240, 2160 and so on,
        // and 40, 20, 13 with the remainder dropped.
        const auto place = static_cast<std::int32_t>(reply.preList.size()) + 1;
        reply.preList.push_back({place, name, 6480 / place, 40 / place});
    }
    return reply;
}

std::any collectors() {
    CollectorsReply state{.myCollectNum = 30, .myRank = 40};
    for (const char* name : {"半勺糖", "三更面馆", "不系舟", "旧雨伞"}) {
        const auto place = static_cast<std::int32_t>(state.ranking.size()) + 1;
        // Falls from 170 to 140, so the player's own 30 at rank 40 fits below the rows shown.
        state.ranking.push_back({name, 180 - 10 * place, place});
    }
    return state;
}

std::any stall() {
    // The goods are no opening data but a reply, so they are announced after the screen has had
    // time to open.
    soon([] { announce(ParadeShopReply{{{1001, 20}, {2001, 1}, {2003, 0}}}); });
    return {};
}

std::any draws() { return DiamondRecordsAsk{.count = 4}; }

// Entries with an empty any have nothing to hand over; they are here to ask for the seasoned
// player.
const Example examples[] = {{view::ACTIVITY, allOf<ActivityRow::daily>},
                            {view::MYSTERIUOUSSHOP, stall},
                            {view::MONO_RANK_VIEW, [] { return std::any(); }, Example::seasoned},
                            {view::TOURAWARDSVIEW, [] { return std::any(); }, Example::seasoned},
                            {view::RANKENTY, allOf<ActivityRow::limited>, Example::seasoned},
                            {view::ACTIVE_LEVEL_AWARD, race},
                            {view::OPEN_YESTERDAY_RANK, yesterday},
                            {view::COLLECTAWARDVIEW, collectors},
                            {view::ACTIVE_LUCKY_RECORD_VIEW, draws, Example::seasoned},
                            {view::ACTIVEMONTH_AWARD, [] { return MonthCardsWon{3}; }},
                            {view::ACTIVITYHATCHSTART,
                             [] {
                                 return HatchEgg{3, {}};
                             }},
                            {view::ACTIVITYHATCHAWARD, [] {
                                 // Each prize is one text, with an id and a number joined by an
                                 // underscore.
                                 return HatchClaimReply{{"221051001_120000", "221064001_3", "221015072_1"}, 1};
                             }}};

}  // namespace
