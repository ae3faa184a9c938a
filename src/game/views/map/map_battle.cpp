// Replays of the battles on the world map. They lead back to the notices that they were watched from.
#include "game/cache/map_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/main.hpp"
#include "game/screens/map.hpp"

namespace {

void leave(const FightData&, bool) {
    if (!cache::BigWorld().isKnown()) return backTo(view::MAIN);  // shown by somebody who has never been there
    backTo(view::DWORLD_MAIN, [](BaseView&) {
        request(MapAsk{});
        mgr::ViewMgr().showView(view::DWORLD_NOTICE_MSG, NoticesPage{cache::BigWorld().getPage()});
    });
}

}  // namespace

BATTLE(bigWorldVideo, {.won = true, .result = justOver, .leave = leave})
