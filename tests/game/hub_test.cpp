#include <gmock/gmock.h>

#include "game/base/calendar.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/manager/view_mgr.hpp"
#include "support/play.hpp"

namespace {

class Hub : public Play {
protected:
};

TEST_F(Hub, Looks) {
    screen = {640, 1136};
    enterGame();
    run(36);
    look("hub-tall");
    screen = {640, 960};
    enterGame();
    Player& player = server.player("ann", 1);
    player.setProperty(304, 60);
    for (int id : {40701, 40703, 40705, 40201, 40707, 40715, 40724, 40725, 40753, 40763, 40764, 40779, 40911, 40717})
        player.setProperty(id, 3);
    player.setProperty(40765, 1);
    for (int i = 0; i < 6; ++i) player.give(221015065, 1);
    run(4.6);
    look("hub-busy");
    engine().setWallTime(engine().wallTime() +
                         3600 * (22 - calendarTime(static_cast<std::int64_t>(engine().wallTime())).tm_hour));
    mgr::ViewMgr().closeOpen({view::LEVEL_UP});
    G_mainView();
    run(56);
    look("hub-night");
}

TEST_F(Hub, Notices) {
    enterGame();
    mgr::ViewMgr().showView(view::SYS_GONGGAO);
    run(1);
    look("notices");
    mgr::ViewMgr().showView(view::NEWS_VIEW);
    run(1);
    look("news");
}

}  // namespace
