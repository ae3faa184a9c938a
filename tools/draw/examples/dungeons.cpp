/*
 * Opens the daily dungeons with a request to the server, and the reward and preview screens on a
 * fixed dungeon.
 */
#include "game/screens/dungeons.hpp"
#include "game/proxy/dungeons_proxy.hpp"
#include "game/screens/activities.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::FUBEN_DAY,
     [] {
         request(DailyDungeonsAsk{.opens = true});
         return std::any();
     }},
    {view::FUBEN_DAY_REWARD, [] { return DungeonChosen{6003}; }},
    {view::PREVIEW, [] { return DungeonChosen{6001}; }},
};

}  // namespace
