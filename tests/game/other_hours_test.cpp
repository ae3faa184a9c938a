// Activities of a server that keeps other hours than ours: pages go by what it tells.
#include "game/cache/activities_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/screens/crystals.hpp"
#include "game/screens/daily_gifts.hpp"
#include "game/screens/daily_goals.hpp"
#include "game/screens/event_shops.hpp"
#include "game/screens/festival.hpp"
#include "game/screens/guild_race.hpp"
#include "game/screens/homecoming.hpp"
#include "game/screens/meals.hpp"
#include "game/screens/opening_ranks.hpp"
#include "game/screens/palace.hpp"
#include "game/screens/prize_days.hpp"
#include "game/screens/recharge_gifts.hpp"
#include "game/screens/update_gift.hpp"
#include "game/screens/welcome.hpp"
#include "message/daily_gifts.hpp"
#include "message/daily_goals.hpp"
#include "message/double_eleven.hpp"
#include "message/event_shops.hpp"
#include "message/festival.hpp"
#include "message/guild_race.hpp"
#include "message/homecoming.hpp"
#include "message/meals.hpp"
#include "message/opening_ranks.hpp"
#include "message/palace.hpp"
#include "message/prize_days.hpp"
#include "message/recharge_gifts.hpp"
#include "message/update_gift.hpp"
#include "server/events.hpp"
#include "support/activity_pages.hpp"

namespace {

class OtherHours : public ActivityPages {
protected:
    // Pushes a reply that nobody asked for and gives the screens time to act on it. Tests pass a
    // shorter time when they must look before a countdown in the reply runs out.
    void hears(const auto& reply, double seconds = 4) {
        server.pushToAll(reply);
        run(seconds);
    }
};

TEST_F(OtherHours, NothingLeftEndsOnlyWhatIsOver) {
    // Wraps replies of different types into functions of one type, so that they fit into one
    // table. Each reply is copied into its function, because it is sent long after the argument is
    // gone.
    const auto told = [this](const auto& reply) { return [this, reply] { server.pushToAll(reply); }; };
    struct Page {
        std::int32_t activity;
        const ViewName& name;
        std::function<void()> nothingLeft;
        // Whether the page has to close when nothing is left on it. Rows that leave this out
        // expect the page to stay open.
        bool isOver{};
    };
    const Page pages[] = {
        {1010, view::CMPRANK, told(GuildRaceReply{})},
        {1011, view::OPENACTPALACE, told(OpeningPalace::Reply{})},
        {1014, view::ACTIVEVIPSHOP, told(VipPackReply{})},
        {1015, view::EVERYDAYGIFT, told(DayGiftReply{})},
        {1018, view::ACTIVE100, told(OneGiftReply{})},
        {1024, view::ACTIVEXIANGOU, told(LimitedShopReply{.type = 1024})},
        {1034, view::EVERY_DAY_VIEW, told(DailyGoalReply{.actType = 102, .count = 5})},
        {1035, view::TEST7DAYS, told(LoginDaysReply{})},
        {1041, view::EVERYDAYGIFT_NEW, told(LaddersReply{})},
        {1042, view::UPDATEGIFT, told(UpdateGiftReply{})},
        {3018, view::YEAR_CELEBRATE, told(FestivalDays::Reply{.step = 1})},
        {3020, view::SEVENDAYSRANK, told(OpeningRanksReply{.reqType = 1, .curDay = 1})},
        {4001, view::CUSTOMGIFT, told(SpendingReply{})},
        {1037, view::CHARGESEVENDAYS, told(DaysSumReply{}), true},
        {3003, view::PALACE, told(LimitedPalace::Reply{}), true},
    };
    createRole();
    ann().reachLevel(40);
    enterGame();
    for (const Page& page : pages) {
        // All rows run through the same lines, so a failure has to name its activity.
        SCOPED_TRACE(page.activity);
        begin(ann(), page.activity);
        openPage(page.activity, page.name);
        // These replies are nearly empty. For most activities that means there is nothing to
        // collect at the moment, not that the activity has ended.
        page.nothingLeft();
        run(3);
        EXPECT_EQ(isOpen(page.name), !page.isOver);
    }
}

TEST_F(OtherHours, WhatTheServerClosesIsLeft) {
    enterGame();
    run(1.5);
    const auto isListed = [](std::int32_t activity) { return cache::Active().isOpen(activity); };
    const auto hears = [this](std::map<std::int32_t, std::int32_t> acts) {
        server.pushToAll(ActivitiesReply{std::move(acts)});
        run(0.5);
    };
    constexpr std::int32_t tree = 1001, eggs = 1020, gifts = 1015;
    openPage(gifts, view::EVERYDAYGIFT);
    // Both are sent with the same value and yet only one counts as open afterwards, so asListed
    // opens nothing by itself.
    hears({{tree, ActivitiesReply::asListed}, {eggs, ActivitiesReply::asListed}});
    EXPECT_TRUE(isListed(tree));
    EXPECT_FALSE(isListed(eggs));
    EXPECT_FALSE(isListed(double_eleven::recharge)) << "as the login has told";
    // The push did not mention this activity, and silence about it must not close its page.
    EXPECT_TRUE(isOpen(view::EVERYDAYGIFT));
    // Closed by name, the activity takes its open page along and tells the player why.
    hears({{gifts, ActivitiesReply::closed}});
    EXPECT_FALSE(isOpen(view::EVERYDAYGIFT));
    EXPECT_EQ(toast(), uiText("ACTIVITY_OVER"));
}

TEST_F(OtherHours, LaddersAreShownAsFarAsTheyAreTold) {
    enterGame();
    openOn(15, 1041, view::EVERYDAYGIFT_NEW);
    hears(LaddersReply{.signMap = {{1, ladder_sign::taken}}, .daysMap = {{1, 3}}});
    // Looks the cell up anew at each call, since the rows show something else after a change of
    // tab.
    const auto firstDay = [this] { return the<TableView>("rows").cell(0)->find<Label>("caption")->text(); };
    EXPECT_EQ(firstDay(), uiText("DAY_NUMBER", {5}));
    tapOn("tab_2");
    run(0.5);
    // Both maps in the reply speak of ladder 1 alone, so the second tab has to begin at its first
    // day instead of borrowing from the other.
    EXPECT_EQ(firstDay(), uiText("DAY_NUMBER", {1})) << "nothing was told of this one";
}

TEST_F(OtherHours, WhoCameBackMayStayLonger) {
    createRole();
    ann().reachLevel(60);
    enterGame();
    openOn(32, 3019, view::COME_BACK_GIFT);
    HomecomingTasks::Reply eighthDay;
    // An eighth login day must not end the page by the client's own count; it stays open as long
    // as the server keeps telling of it.
    eighthDay.loginDay = 8;
    hears(eighthDay);
    EXPECT_TRUE(isOpen(view::COME_BACK_GIFT));
}

TEST_F(OtherHours, ADayMayEndAtNoon) {
    enterGame();
    openOn(5, 3003, view::PALACE);
    // The event goes on for three days, but the server's current day ends in two seconds, whatever
    // the clock here says.
    LimitedPalace::Reply soldOut{.lastTime = 3 * aDay, .todayTime = 2};
    // None of the 36 packs can be bought any more today, so the first button is locked until the
    // day changes.
    for (std::int32_t pack = 1001; pack <= 1036; ++pack) soldOut.canBuys[pack] = 0;
    // Half a second is well within the two that are left, so the locked state can still be seen.
    // The four seconds after it go past the change of day.
    hears(soldOut, 0.5);
    EXPECT_FALSE(first().touchable());
    run(4);
    EXPECT_TRUE(first().touchable());

    openOn(5, 3006, view::ACT2SIGN);
    LimitedPrizeDays::Reply drawn;
    // The same change of day for the prize draw: today's is taken, and the button returns once
    // dayLeft has run out.
    drawn.awardSign = 1;
    drawn.leftTime = 3 * aDay;
    drawn.dayLeft = 2;
    hears(drawn, 0.5);
    EXPECT_FALSE(the("draw").touchable());
    run(4);
    EXPECT_TRUE(the("draw").touchable());

    openPage(1002, view::EATCHICKEN);
    // The hours of the meal are shown in the words of the server.
    hears(MealReply{.lastTime = 3600, .timeTips = "11:00-13:00"}, 0.5);
    EXPECT_TRUE(sees("11:00-13:00"));
}

TEST_F(OtherHours, CrystalsWaitAsSoonAsTheyArePaid) {
    enterGame();
    openOn(8, 1039, view::CRYSTALS_SHOP);
    EXPECT_FALSE(first().touchable());
    // The page stays open during the payment, so the button has to unlock without being shown
    // anew.
    recharge(30);
    EXPECT_TRUE(first().touchable());
}

TEST_F(OtherHours, SoupCooksOnlyWhileSomebodyIsThere) {
    enterGame();
    run(5);
    goTo(view::ACT_FIRST_CHANGE);
    // The line goes down before the clock jumps, so the 700 seconds pass with nobody connected.
    server.dropLine();
    waitFor(uiText("NET_MGR_DESC2"));
    engine().setWallTime(engine().wallTime() + 700);  // the phone sleeps
    tapOn(uiText("NET_MGR_DESC2"));
    run(3);
    // Had the time away counted as cooking, the remaining time would no longer be shown.
    EXPECT_TRUE(sees("Text_time")) << "there is still something to wait for";
}

}  // namespace
