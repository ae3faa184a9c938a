// Activities that go by the calendar, by touch.
#include "server/deeds.hpp"
#include "support/activity_pages.hpp"

namespace {

using namespace property_index;

class Calendars : public ActivityPages {};

TEST_F(Calendars, TheGoalOfTheDayHasFiveTargets) {
    enterGame();
    openOn(1, 1034, view::EVERY_DAY_VIEW);
    EXPECT_FALSE(first().touchable());
    happened(ann(), Deed::stageWon, 23, 200101);
    server.dropLine();
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    run(1);
    look("page_1034_reached");
    const std::int64_t diamonds = ann().money(money::diamonds);
    take();
    take();
    EXPECT_EQ(ann().money(money::diamonds), diamonds + 50);
    EXPECT_FALSE(first().touchable());
    EXPECT_EQ(value(RED_EVERY_DAY), 0);
    engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));  // while he looks
    run(3);
    EXPECT_EQ(the<RichText>("done").runs()[1].text, "0");
}

TEST_F(Calendars, SevenLanternsAreLitOneByOne) {
    createRole();
    ann().reachLevel(16);
    enterGame();
    openOn(1, 1031, view::STARTSERVERVIEW);
    EXPECT_EQ(badge("day_1"), "3") << "two levels, and what is sold";
    tapOn("day_2");
    EXPECT_EQ(toast(), uiText("START_SERVER_DESC10"));
    take();
    take();
    EXPECT_EQ(badge("tab_1"), "");
    tapOn("tab_3");
    run(0.5);
    look("page_1031_sale");
    take(the("buy"));
    EXPECT_FALSE(the("buy").touchable());
    EXPECT_EQ(ann().held(221023102), 1);
    EXPECT_EQ(badge("day_1"), "");

    engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));
    run(3);
    tapOn("day_2");
    run(1);
    tapOn("buy");  // 280 diamonds: he has 340 left
    waitUntil([] { return isOpen(view::PACKGETITEM); }, "the vouchers");
    tapOn("Button_sure");
    run(1);
    tapOn("tab_2");
    run(0.5);
    look("page_1031_battles");
    engine().tap(first().worldBox().centre());  // there, where it can be done
    waitUntil([] { return isOpen(view::COPY); }, "the campaign");
}

TEST_F(Calendars, AGodCardTakesCoupons) {
    enterGame();
    openOn(1, 1045, view::OPEN_GODCARD_VIEW);
    tapOn("get_5");
    EXPECT_EQ(toast(), uiText("ACT_CARD_14"));
    tapOn("take");
    run(1);
    EXPECT_FALSE(the("take").touchable());
    EXPECT_EQ(value(OPEN_CARD_1), 0);
    take(the("get_5"));
    EXPECT_EQ(ann().held(221023061), 1);
    tapOn("more");
    run(0.3);
    look("page_1045_details");
    tapOn("close_details");
    recharge(500);
    goTo(view::ACTIVITY, 1045);
    run(1.5);
    loseAnswer([this] { tapOn("get_1"); });
    run(1);
    EXPECT_EQ(textOf("held"), "×0");
    EXPECT_EQ(ann().held(231007002), 1);

    openOn(15, 1046, view::OPEN_GODCARD_VIEW);
    EXPECT_EQ(textOf("limit"), uiText("ACT_CARD_1", {3}));
    engine().setWallTime(engine().wallTime() + static_cast<double>(6 * aDay));
    waitUntil([] { return !isOpen(view::ACTIVITY); }, "the end, and the way back");
}

TEST_F(Calendars, AMealIsEatenWhileItIsHot) {
    enterGame();
    run(1);
    const double midnight = static_cast<double>(nextMidnight(GameServer::now()));
    engine().setWallTime(midnight + static_cast<double>(11 * anHour + 59 * aMinute + 50));
    run(2);
    openPage(1002, view::EATCHICKEN);
    EXPECT_FALSE(the("eat").touchable());
    run(12);
    look("page_1002_served");
    EXPECT_TRUE(the("eat").touchable()) << "the pot came while he waited";
    const std::int64_t before = ann().property(TILI);
    tapOn("eat");
    engine().tap(the("eat").worldBox().centre());
    run(0.6);
    look("page_1002_eaten");
    EXPECT_EQ(ann().property(TILI), before + 50);
    run(2);
    EXPECT_FALSE(the("eat").touchable());
    EXPECT_EQ(value(REAND_CHIJI), 0);
}

TEST_F(Calendars, ALightChoosesAmongSevenPrizes) {
    enterGame();
    openOn(9, 3006, view::ACT2SIGN);
    const auto ticks = [this] {
        int won = 0;
        for (const auto& prize : the("ring").children())
            if (Node* tick = prize->child("won")) won += tick->visible();
        return won;
    };
    EXPECT_EQ(ticks(), 0);
    tapOn("draw");
    engine().tap(the("draw").worldBox().centre());
    run(2);
    look("page_3006_runs");
    EXPECT_FALSE(isOpen(view::PACKGETITEM)) << "the light still runs";
    waitUntil([] { return isOpen(view::PACKGETITEM); }, "the prize");
    tapOn("Button_sure");
    run(1);
    EXPECT_EQ(ticks(), 1);
    EXPECT_FALSE(the("draw").touchable());
    engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));
    run(3);
    loseAnswer([this] { tapOn("draw"); });
    run(1);
    EXPECT_EQ(ticks(), 2);
    look("page_3006_won");
}

TEST_F(Calendars, AFireBurnsForThoseWhoComeBack) {
    createRole();
    ann().reachLevel(60);  // what he gets back is no new level
    ann().earn(money::diamonds, 1000);
    enterGame();
    openOn(32, 3019, view::COME_BACK_GIFT);
    EXPECT_EQ(badge("tab_2"), "1");
    EXPECT_EQ(textOf("paid"), "0/30000");
    happened(ann(), Deed::stageWon, 2, 200101);
    tapOn("tab_2");
    run(0.5);
    take();
    tapOn("tab_1");
    run(0.5);
    take();
    EXPECT_EQ(textOf("paid"), "1500/30000");
    tapOn("tab_3");
    run(0.5);
    look("page_3019_shop");
    engine().tap(first("goods", "buy").worldBox().centre());
    run(0.5);
    look("page_3019_amount");
    tapOn("Button_sure");
    run(1);
    EXPECT_EQ(ann().held(221011003), 1);
    tapOn("tab_4");
    run(0.5);
    look("page_3019_recharge");

    openPage(1022, view::OLDPLAY);
    take();
    EXPECT_EQ(value(OLDPLAYER), 0);
    engine().setWallTime(engine().wallTime() + static_cast<double>(2 * aDay));
    run(3);
    look("page_1022_missed");
    take();
    openPage(3019, view::COME_BACK_GIFT);
    for (int day = 4; day <= 8; ++day) {
        EXPECT_TRUE(isOpen(view::COME_BACK_GIFT)) << day;
        engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));
        run(11);  // until the next heartbeat
    }
    EXPECT_FALSE(isOpen(view::ACTIVITY)) << "the fire has gone out";
}

}  // namespace
