// What greets a player in his first hour: a pot on the fire, a calendar, and parcels for who he will be.
#include <gmock/gmock.h>

#include "game/cache/player_cache.hpp"
#include "game/common/level_task.hpp"
#include "game/common/navigation.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/recharge.hpp"
#include "game/screens/role.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/sign_in.hpp"
#include "game/screens/welcome.hpp"
#include "game/screens/workshop.hpp"
#include "message/rules/sign_in.hpp"
#include "message/status.hpp"
#include "message/welcome.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/recharge.hpp"
#include "support/celebrations.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;

// Follows a new player through gifts that depend on time, level or purchase. Tests change the
// server's player or the clock, let the client catch up, and touch what is then on the screen.
// Rewards are checked by what ann holds on the server, so a second touch or a lost answer that
// paid twice would show.
class FirstDays : public Play {
protected:
    Player& ann() { return server.player("ann"); }
    static std::int64_t value(std::int32_t id) { return cache::Player().getProperty(id); }
    // Moves the wall clock between two stretches of play, so that timers run before the jump and
    // notice it after. In all a little more than the given seconds goes by.
    void pass(double seconds) {
        run(1.5);  // the game's clock goes
        engine().setWallTime(engine().wallTime() + seconds);
        run(2);
    }
    void tapTwice(std::string_view what) {
        // Measured before the first touch, which may close or move the thing. The second touch
        // then falls on the same spot, whatever is there by now.
        const Point place = the(what).worldBox().centre();
        tapOn(what);
        engine().tap(place);
    }
    void takeRewards() {
        waitUntil([] { return isOpen(view::PACKGETITEM); }, "the rewards");
        run(1);
        tapOn("Button_sure");
        waitUntil([] { return !isOpen(view::PACKGETITEM); }, "their end");
        run(0.5);
    }
    // With all that it brings.
    void reachLevel(int level) {
        ann().reachLevel(level);
        waitUntil([] { return isOpen(view::LEVEL_UP); }, "the new level");
        // Taps through the pages of the new level, at most 20 times with half a second between, so
        // that a view that won't close can't hold the test for more than ten seconds.
        for (int taps = 0; isOpen(view::LEVEL_UP) && taps < 20; ++taps) engine().tap({320, 300}), run(0.5);
        listen();
        mgr::ViewMgr().closeOpen({view::OPEN_FUNC});
    }
    void askAnew() {
        // Forces a new line, after which the client learns what was changed on the server behind
        // its back. Celebrations that this sets off are ended, as they would cover the page.
        server.dropLine();
        waitFor(uiText("NET_MGR_DESC2"));
        tapOn(uiText("NET_MGR_DESC2"));
        run(1);
        endCelebrations();
    }
    std::string addressee() { return the<DigitLabel>("Text_level").text(); }
    // Gives one item at a time until the server itself finds no room, so the size of the bag need
    // not be known here.
    void fillBag() {
        while (hasRoom(ann())) ann().give(112024001, 1);
    }
};

// --- the pot ---

TEST_F(FirstDays, BeginAtTheFire) {
    enterGame();
    tapOn("onlineGift");
    waitFor("cook");
    run(1);
    look("online_gift");
    // Takes away any toast left from before, so that the next one read is the answer to this
    // touch.
    toast();
    tapOn("Button_free");
    EXPECT_EQ(toast(), uiText("FIRST_TIME"));
    pass(600);
    EXPECT_EQ(badge("onlineGift"), "dot");
    look("online_gift_ready");
    tapTwice("Button_free");
    waitUntil([] { return !isOpen(view::ACT_FIRST_CHANGE); }, "the gift");
    look("online_gift_taken");
    takeRewards();
    waitUntil([] { return isOpen(view::FIRST_CHARGE); }, "what more there is");
    // One gift, though the button was touched twice.
    EXPECT_EQ(ann().held(231005008), 1);
    EXPECT_EQ(ann().money(money::diamonds), 600);
    tapOn("Button_close");
    run(0.5);
    EXPECT_FALSE(sees("onlineGift"));
}

TEST_F(FirstDays, AnswersThatAreLostCostNoGift) {
    enterGame();
    pass(600);
    tapOn("onlineGift");
    loseAnswer([&] { tapOn("Button_free"); });
    // The answer is lost, but the changed property still arrives, and the page has to learn from
    // it that the gift was taken.
    waitUntil([] { return value(ATT_40914) == 1; }, "the news");
    run(1);
    EXPECT_EQ(the<Button>("Button_free").title(), uiText("MAILVIEW_GET_OVER"));
    EXPECT_EQ(ann().held(231005008), 1);
    tapOn("Button_close");
    run(0.5);
    EXPECT_FALSE(sees("onlineGift"));

    tapOn("Button_activity");
    waitFor("day_1");
    run(0.5);
    loseAnswer([&] { tapOn("day_1"); });
    waitUntil([&] { return value(REAND_QIAODAO) == 0; }, "the lamp to be lit");
    run(0.5);
    toast();
    // The lamp is lit already, so touching it must explain the gift and not give it again.
    tapOn("day_1");
    waitUntil([] { return isOpen(view::PRO_TIPS); }, "what it was");
}

// --- the calendar ---

TEST_F(FirstDays, ALampIsLitEachDay) {
    enterGame();
    EXPECT_EQ(badge("Button_activity"), "dot");
    tapOn("Button_activity");
    waitFor("day_1");
    run(0.5);
    look("sign_in");
    for (int day = 1; day <= 3; ++day) {
        const std::string cell = text("day_", day);
        // Tomorrow's lamp may show what it holds but must not pay. On day 1 that is day_2.
        tapOn(text("day_", day + 1));  // not today
        run(0.5);
        EXPECT_FALSE(isOpen(view::PACKGETITEM));
        mgr::ViewMgr().closeOpen({view::PRO_TIPS});
        tapTwice(cell);
        takeRewards();
        // The property falls to 0 once the day's lamp is lit. On the third day it stays 1, as the
        // reward for three days still waits below.
        EXPECT_EQ(value(REAND_QIAODAO), day == 3);
        if (day == 3) break;
        const double now = engine().wallTime();
        // One second past midnight: at 23:00 the jump would be 3601 seconds.
        pass(static_cast<double>(nextMidnight(static_cast<std::int64_t>(now))) - now + 1);
        waitUntil([] { return value(REAND_QIAODAO) == 1; }, "the next page");
    }
    EXPECT_EQ(textOf("text_login_get"), uiText("SIGNIN_TEXT3", {3, 3}));
    tapOn("btn_login_get");
    takeRewards();
    EXPECT_FALSE(the<Button>("btn_login_get").touchable());
    look("sign_in_three_days");
    tapOn("Button_close");
    run(0.5);
    // With the lamp and the reward for three days both taken, nothing is left to point at.
    EXPECT_EQ(badge("Button_activity"), "");
}

TEST_F(FirstDays, ASecondHelpingLeadsToItsLevel) {
    enterGame();
    tapOn("Button_activity");
    waitFor("day_1");
    run(0.5);
    tapOn("day_1");
    takeRewards();
    pass(86'400);
    waitUntil([] { return value(REAND_QIAODAO) == 1; }, "the next page");
    tapOn("day_2");
    takeRewards();
    // The first helping is taken already; the second asks for VIP 2 and must say so.
    tapOn("day_2");
    waitFor("VIP2");
    look("sign_in_half");
    tapOn(uiText("CANCEL"));
    run(0.5);
    ann().setProperty(VIPLV, 2);
    run(0.5);
    // The new VIP level may bring views of its own, which would catch the touch meant for the
    // lamp.
    endCelebrations();
    tapOn("day_2");
    takeRewards();
    // Both helpings together make 100.
    EXPECT_EQ(ann().held(221033002), 100);
}

TEST_F(FirstDays, AFullBagIsEmptiedFirst) {
    enterGame();
    fillBag();
    tapOn("Button_activity");
    waitFor("day_1");
    run(0.5);
    tapOn("day_1");
    takeRewards();  // money needs no room
    pass(86'400);
    waitUntil([] { return value(REAND_QIAODAO) == 1; }, "the next page");
    // This day's gift does need room. The player is led to the workshop, the calendar closes, and
    // the dot stays because the lamp is not lit.
    tapOn("day_2");
    waitFor(uiText("ACHIEVEME_GOTO"));
    run(0.5);
    tapOn(uiText("ACHIEVEME_GOTO"));
    waitUntil([] { return isOpen(view::FENJIE_MAIN); }, "the workshop");
    EXPECT_FALSE(isOpen(view::SINGNIN));
    EXPECT_EQ(badge("Button_activity"), "dot");
}

// --- the ship ---

TEST_F(FirstDays, TheShipLeadsToThePurchase) {
    enterGame();
    mgr::ViewMgr().showView(view::FIRST_TOP_R);
    run(1);
    tapOn("Button_charge");
    waitUntil([] { return isOpen(view::RECHARGEVIEW); }, "the way on");
    EXPECT_FALSE(isOpen(view::FIRST_TOP_R));
    tapOn("Button_close");
    run(0.5);

    mgr::ViewMgr().showView(view::FIRST_VIEW_R);
    run(1);
    EXPECT_FALSE(isOpen(view::FIRST_CHARGE)) << "the page keeps what it has asked for";
    tapOn("Button_get");
    waitFor(uiText("ACTIVE_FIRST_2"));
    tapOn("cancel");
    run(0.5);
    // Credited on the server while the page is open, so a new line is needed before the client
    // counts the purchase.
    credit(ann(), "one", 6);
    askAnew();
    tapOn("tab_2");
    // The second day's gift can't be had yet, even after paying; the first day's can.
    tapOn("Button_get");
    waitFor(uiText("ACTIVE_FIRST_3"));
    toast();
    tapOn("tab_1");
    look("first_view");
    tapOn("Button_get");
    takeRewards();
    EXPECT_FALSE(sees("Button_get"));
    EXPECT_EQ(ann().held(231006002), 1);
}

// --- parcels ---

TEST_F(FirstDays, ParcelsWaitForWhoThePlayerWillBe) {
    enterGame();
    reachLevel(10);
    waitFor("owl");
    run(1);
    look("level_task");
    // Level 10 is reached, but the parcel is addressed to level 15, so the button leads to the
    // road and gives nothing yet.
    EXPECT_EQ(addressee(), "15");
    tapOn("Button_sure");
    waitUntil([] { return isOpen(view::COPY); }, "the road");
    run(0.5);

    reachLevel(20);
    // The parcels don't open by themselves this time; the dot on the button is the sign that some
    // can be taken.
    EXPECT_FALSE(isOpen(view::LEVEL_TASK));
    EXPECT_EQ(badge("Button_task"), "dot");
    tapOn("Button_task");
    waitFor("owl");
    run(0.5);
    for (const char* level : {"15", "20"}) {
        EXPECT_EQ(addressee(), level);
        look(text("level_task_", level));
        tapTwice("Button_sure");
        takeRewards();
        // After each parcel the next one must be shown, 20 after 15 and then 30. Had the second
        // touch taken another, a level would be skipped here.
        waitFor("owl");
        run(0.5);
    }
    EXPECT_EQ(addressee(), "30");
    tapOn("Button_close");
    run(0.5);
    EXPECT_FALSE(isOpen(view::LEVEL_TASK));
    EXPECT_EQ(badge("Button_task"), "");
}

}  // namespace
