/*
 * Plays the page of activity 1042 through the real client against the test server. A recharge
 * makes one gift available, and taking it must count once even if the answer is lost. Each test
 * sets up role and event before entering the game, and then opens the page.
 */
#include "message/update_gift.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/update_gift.hpp"
#include "platform/scrolling.hpp"
#include "server/events.hpp"
#include "server/recharge.hpp"
#include "support/celebrations.hpp"
#include "support/play.hpp"

namespace {

class UpdateGifts : public Play {
protected:
    void enter() {
        createRole();
        begin(me(), 1042);
        enterGame();
        run(1);
        enterPage();
    }
    void enterPage() {
        goTo(view::ACTIVITY, 1042);
        waitFor("rows");
        run(0.5);
    }
    Player& me() { return server.player("ann"); }
    void take(std::size_t gift) {
        engine().tap(the<TableView>("rows").cell(gift)->find("take")->worldBox().centre());
        run(0.5);
    }
};

TEST_F(UpdateGifts, ARechargeOpensThemAndEachIsTakenOnce) {
    constexpr ItemId chest = 221023055;
    enter();
    look("updateGift");
    take(0);
    EXPECT_TRUE(isOpen(view::RECHARGEVIEW)) << "nothing has been recharged yet";
    // Closed so that the last check sees a recharge screen opened anew.
    mgr::ViewMgr().closeOpen({view::RECHARGEVIEW});

    credit(me(), "first", 6);  // enough for one of them
    run(2);
    endCelebrations();
    EXPECT_EQ(cache::Player().getProperty(property_index::UPDATE_GIFT_RP), 1);
    enterPage();
    // The server books the gift although its answer never arrives: one chest is held and the
    // counter falls from 1 to 0.
    loseAnswer([this] { take(0); });
    run(1);
    EXPECT_EQ(me().held(chest), 1);
    EXPECT_EQ(cache::Player().getProperty(property_index::UPDATE_GIFT_RP), 0);
    take(0);
    take(0);
    EXPECT_EQ(me().held(chest), 1);
    take(1);
    EXPECT_TRUE(isOpen(view::RECHARGEVIEW)) << "the other one still waits";
}

TEST_F(UpdateGifts, EndWhileThePageIsOpen) {
    enter();
    // Four days, 345,600 seconds, take the clock past the event's end.
    engine().setWallTime(engine().wallTime() + 4 * 86'400);
    waitUntil([] { return !isOpen(view::UPDATEGIFT); }, "the way back");
    EXPECT_EQ(toast(), uiText("ACTIVITY_OVER"));
}

}  // namespace
