// Activities of a server that keeps other hours than ours: pages go by what it tells.
#include "game/common/navigation.hpp"
#include "game/screens/crystals.hpp"
#include "game/screens/daily_gifts.hpp"
#include "game/screens/daily_goals.hpp"
#include "game/screens/homecoming.hpp"
#include "game/screens/meals.hpp"
#include "game/screens/opening_ranks.hpp"
#include "game/screens/palace.hpp"
#include "game/screens/prize_days.hpp"
#include "game/screens/welcome.hpp"
#include "message/daily_gifts.hpp"
#include "message/daily_goals.hpp"
#include "message/homecoming.hpp"
#include "message/meals.hpp"
#include "message/opening_ranks.hpp"
#include "message/palace.hpp"
#include "message/prize_days.hpp"
#include "support/activity_pages.hpp"

namespace {

class OtherHours : public ActivityPages {
protected:
    void hears(const auto& reply, double seconds = 4) {
        server.pushToAll(reply);
        run(seconds);
    }
};

TEST_F(OtherHours, TheEndOfADayIsNotThatOfItsActivity) {
    createRole();
    ann().reachLevel(40);
    enterGame();
    openOn(1, 1034, view::EVERY_DAY_VIEW);
    hears(DailyGoalReply{.actType = 102, .count = 5});
    EXPECT_TRUE(isOpen(view::EVERY_DAY_VIEW));
    openOn(7, 3020, view::SEVENDAYSRANK);
    tapOn("星数");
    run(1);
    hears(OpeningRanksReply{.reqType = 3, .curDay = 7});
    EXPECT_TRUE(isOpen(view::SEVENDAYSRANK));
    openOn(9, 1041, view::EVERYDAYGIFT_NEW);
    hears(LaddersReply{.signMap = {{1, ladder_sign::taken}}, .daysMap = {{1, 3}}});
    ASSERT_TRUE(isOpen(view::EVERYDAYGIFT_NEW));
    const auto firstDay = [this] { return the<TableView>("rows").cell(0)->find<Label>("caption")->text(); };
    EXPECT_EQ(firstDay(), uiText("DAY_NUMBER", {5}));
    tapOn("tab_2");
    run(0.5);
    EXPECT_EQ(firstDay(), uiText("DAY_NUMBER", {1})) << "nothing was told of this one";
}

TEST_F(OtherHours, WhoCameBackMayStayLonger) {
    createRole();
    ann().reachLevel(60);
    enterGame();
    openOn(32, 3019, view::COME_BACK_GIFT);
    HomecomingTasks::Reply eighthDay;
    eighthDay.loginDay = 8;
    hears(eighthDay);
    EXPECT_TRUE(isOpen(view::COME_BACK_GIFT));
}

TEST_F(OtherHours, ADayMayEndAtNoon) {
    enterGame();
    openOn(5, 3003, view::PALACE);
    LimitedPalace::Reply soldOut{.lastTime = 3 * aDay, .todayTime = 2};
    for (std::int32_t pack = 1001; pack <= 1036; ++pack) soldOut.canBuys[pack] = 0;
    hears(soldOut, 0.5);
    EXPECT_FALSE(first().touchable());
    run(4);
    EXPECT_TRUE(first().touchable());

    openOn(5, 3006, view::ACT2SIGN);
    LimitedPrizeDays::Reply drawn;
    drawn.awardSign = 1;
    drawn.leftTime = 3 * aDay;
    drawn.dayLeft = 2;
    hears(drawn, 0.5);
    EXPECT_FALSE(the("draw").touchable());
    run(4);
    EXPECT_TRUE(the("draw").touchable());

    openPage(1002, view::EATCHICKEN);
    hears(MealReply{.lastTime = 3600, .timeTips = "11:00-13:00"}, 0.5);
    EXPECT_TRUE(sees("11:00-13:00"));
}

TEST_F(OtherHours, CrystalsWaitAsSoonAsTheyArePaid) {
    enterGame();
    openOn(8, 1039, view::CRYSTALS_SHOP);
    EXPECT_FALSE(first().touchable());
    recharge(30);
    EXPECT_TRUE(first().touchable());
}

TEST_F(OtherHours, SoupCooksOnlyWhileSomebodyIsThere) {
    enterGame();
    run(5);
    goTo(view::ACT_FIRST_CHANGE);
    server.dropLine();
    waitFor(uiText("NET_MGR_DESC2"));
    engine().setWallTime(engine().wallTime() + 700);  // the phone sleeps
    tapOn(uiText("NET_MGR_DESC2"));
    run(3);
    EXPECT_TRUE(sees("Text_time")) << "there is still something to wait for";
}

}  // namespace
