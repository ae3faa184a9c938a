// Activities that go by the calendar, by touch.
#include "game/screens/activities.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/daily_goals.hpp"
#include "game/screens/diamond_ice.hpp"
#include "game/screens/double_eleven.hpp"
#include "game/screens/festival.hpp"
#include "game/screens/god_cards.hpp"
#include "game/screens/homecoming.hpp"
#include "game/screens/meals.hpp"
#include "game/screens/opening_week.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/prize_days.hpp"
#include "game/screens/tips.hpp"
#include "game/screens/token_wheel.hpp"
#include "message/activities.hpp"
#include "message/daily_goals.hpp"
#include "message/double_eleven.hpp"
#include "message/god_cards.hpp"
#include "message/homecoming.hpp"
#include "message/meals.hpp"
#include "message/opening_week.hpp"
#include "server/deeds.hpp"
#include "support/activity_pages.hpp"

namespace {

using namespace property_index;

// Takes activities through their days by touch and compares what the screen shows with what the
// server's player holds. A test opens a page with openOn, whose first number is the day, then
// taps, takes and recharges. Days pass by setting the engine's wall clock forward, and each jump
// needs a run after it so that the game can notice. Several tests tap twice or lose an answer on
// purpose, to see that a thing is paid for and given just once.
class Calendars : public ActivityPages {};

TEST_F(Calendars, TheGoalOfTheDayHasFiveTargets) {
    enterGame();
    openOn(1, 1034, view::EVERY_DAY_VIEW);
    EXPECT_FALSE(first().touchable());
    // The victories are entered at the server and the line drops straight after, so the page must
    // come back from the reconnect with its awards ready. 23 victories are enough for two of the
    // five targets, together worth 50 diamonds.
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
    // The second run of the rich text holds the count, which starts again at 0 on the new day
    // without the page being reopened.
    EXPECT_EQ(the<RichText>("done").runs()[1].text, "0");
}

TEST_F(Calendars, SevenLanternsAreLitOneByOne) {
    createRole();
    ann().reachLevel(16);
    enterGame();
    openOn(1, 1031, view::STARTSERVERVIEW);
    EXPECT_EQ(badge("day_1"), "3") << "two levels, and what is sold";
    // On the first day the second lantern is still closed, so the touch brings only a message.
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
    // The badge of 3 is used up in two steps: two levels taken on the first tab, then the purchase
    // on the third.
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

TEST_F(Calendars, AGiftMayBringTheDiamondsForWhatIsSold) {
    server.trouble.plain = false;  // only the server knows what waits beside
    createRole();
    ann().reachLevel(16);
    // Pays away all but 199 diamonds, so that at first the thing on sale is beyond his means and
    // does not count as waiting.
    ann().pay(money::diamonds, ann().money(money::diamonds) - 199);
    enterGame();
    openOn(1, 1031, view::STARTSERVERVIEW);
    EXPECT_EQ(value(NEWBIE_RED), 2) << "two levels";
    take();
    // The number is the same but made up differently: one level is taken and the sale comes within
    // reach, 2 - 1 + 1 = 2.
    EXPECT_EQ(value(NEWBIE_RED), 2) << "a level, and what he can pay for now";
}

TEST_F(Calendars, AGodCardTakesCoupons) {
    enterGame();
    openOn(1, 1045, view::OPEN_GODCARD_VIEW);
    // Refused at first. Once the take button has been used, the same button hands over its item.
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
    EXPECT_EQ(textOf("held"), "×100");
    // The exchange succeeds at the server but its answer is lost. After the reconnect the 100
    // coupons must be gone and one item held, neither none nor two.
    loseAnswer([this] { tapOn("get_1"); });
    run(1);
    EXPECT_EQ(textOf("held"), "×0");
    EXPECT_EQ(ann().held(231007002), 1);

    openOn(15, 1046, view::OPEN_GODCARD_VIEW);
    EXPECT_EQ(textOf("limit"), uiText("ACT_CARD_1", {3}));
    // The page says three days are left. Six days on, the activity is over, and the screen has to
    // close by itself.
    engine().setWallTime(engine().wallTime() + static_cast<double>(6 * aDay));
    waitUntil([] { return !isOpen(view::ACTIVITY); }, "the end, and the way back");
}

TEST_F(Calendars, AMealIsEatenWhileItIsHot) {
    enterGame();
    run(1);
    const double midnight = static_cast<double>(nextMidnight(GameServer::now()));
    // Ten seconds before noon. The page is opened while there is nothing to eat, and the run of 12
    // seconds below carries it past twelve.
    engine().setWallTime(midnight + static_cast<double>(11 * anHour + 59 * aMinute + 50));
    run(2);
    openPage(1002, view::EATCHICKEN);
    EXPECT_FALSE(the("eat").touchable());
    run(12);
    look("page_1002_served");
    EXPECT_TRUE(the("eat").touchable()) << "the pot came while he waited";
    EXPECT_EQ(value(REAND_CHIJI), 1);
    const std::int64_t before = ann().property(TILI);
    tapOn("eat");
    // A second touch at the same spot before the answer is in. The meal must count once, so the
    // stamina rises by 50 and not by 100.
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
    // Counts the prizes whose tick is visible. Children of the ring without a tick are passed
    // over.
    const auto ticks = [this] {
        int won = 0;
        for (const auto& prize : the("ring").children())
            if (Node* tick = prize->child("won")) won += tick->visible();
        return won;
    };
    EXPECT_EQ(ticks(), 0);
    const std::int64_t marks = value(RICHRANKNUM);
    tapOn("draw");
    // Touched again while the light is starting. Only one draw may come of it, which the checks
    // below see as one tick and one mark less.
    engine().tap(the("draw").worldBox().centre());
    run(2);
    look("page_3006_runs");
    EXPECT_FALSE(isOpen(view::PACKGETITEM)) << "the light still runs";
    waitUntil([] { return isOpen(view::PACKGETITEM); }, "the prize");
    tapOn("Button_sure");
    run(1);
    EXPECT_EQ(ticks(), 1);
    EXPECT_EQ(value(RICHRANKNUM), marks - 1);
    EXPECT_FALSE(the("draw").touchable());
    engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));
    run(3);
    // The second day's draw loses its answer. Two ticks afterwards mean that the prize was kept
    // and not drawn again.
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
    // Two victories are entered at the server, which makes the award on the second tab ready to
    // take.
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
    // This touch only opens the choice of an amount. The purchase happens with Button_sure, and
    // the amount is left as offered, which is one.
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
    // Two days at once, so the day between them passes without a visit.
    engine().setWallTime(engine().wallTime() + static_cast<double>(2 * aDay));
    run(3);
    look("page_1022_missed");
    take();
    openPage(3019, view::COME_BACK_GIFT);
    tapOn("tab_2");
    engine().setWallTime(engine().wallTime() + static_cast<double>(2 * aDay));  // he skips another one, with it open
    run(11);                                                                    // until the next heartbeat
    // Logins are counted, not days. The visits on days 1, 3 and 5 make three logins, and each
    // round adds a day and a login, so the seventh falls on day 9. The screen must stay open up to
    // then and close when the next day comes.
    for (int login = 3; login <= 7; ++login) {
        EXPECT_TRUE(isOpen(view::COME_BACK_GIFT)) << login;
        engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));
        run(11);
    }
    EXPECT_FALSE(isOpen(view::ACTIVITY)) << "the fire has gone out";
}

TEST_F(Calendars, TheFestivalHasFourSteps) {
    enterGame();
    openOn(23, 3018, view::YEAR_CELEBRATE);
    EXPECT_EQ(badge("tab_4"), "1");
    take();
    EXPECT_EQ(badge("tab_4"), "");
    EXPECT_EQ(first().title(), uiText("ACTIVE_CELEBRATE_10"));
    look("page_3018_missed");
    take();  // yesterday's, for ten diamonds
    EXPECT_EQ(ann().money(money::diamonds), 490);
    tapOn("tab_3");
    run(0.5);
    // This purchase costs 100 diamonds, which takes him from 490 to 390.
    take();
    EXPECT_EQ(ann().money(money::diamonds), 390);
    look("page_3018_shop");
    tapOn("tab_1");
    run(0.5);
    // The recharge arrives with the page open, and its award must become ready without the page
    // being opened again.
    recharge(6);  // while he looks
    take();
    EXPECT_FALSE(first().touchable());

    tapOn("tab_2");
    run(0.5);
    // One midnight at a time, with a run after each, so that the open page goes through every
    // change of day.
    for (int day = 0; day < 3; ++day) {
        engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));
        run(3);
    }
    tapOn("before");
    run(0.5);
    look("page_3018_ended");
    EXPECT_EQ(first().title(), uiText("ACTIVE_CELEBRATE_ENDED"));
    // At either end of the row the arrow that would lead further is hidden: no "before" on the
    // ended step, no "next" on the one after it.
    EXPECT_FALSE(sees("before"));
    tapOn("next");
    run(0.5);
    EXPECT_FALSE(sees("next"));
    EXPECT_NE(first().title(), uiText("ACTIVE_CELEBRATE_ENDED"));
}

TEST_F(Calendars, DiamondsGrowInTheIce) {
    enterGame();
    openOn(8, 1019, view::ACTIVETIANZS);
    EXPECT_EQ(textOf("price"), "10");
    const std::int64_t before = ann().money(money::diamonds);
    tapOn("exchange");
    // The second touch must not exchange again. One exchange pays 10 and brings 15, so he gains 5,
    // and the price goes up to 20 once.
    engine().tap(the("exchange").worldBox().centre());
    run(0.5);
    EXPECT_EQ(toast(), uiText("RES_RES_91", {15}));
    EXPECT_EQ(ann().money(money::diamonds), before + 5);
    EXPECT_EQ(textOf("price"), "20");
    look("page_1019_waits");
    EXPECT_FALSE(the("exchange").touchable());
    // A second more than five minutes. By then the wait is over and the button must have come
    // alive by itself.
    run(301);
    EXPECT_TRUE(the("exchange").touchable()) << "without a touch";
    ann().pay(money::diamonds, ann().money(money::diamonds));
    // With no diamonds the exchange is not made. The tips that open instead are closed so that
    // they don't cover the page.
    tapOn("exchange");
    run(0.5);
    EXPECT_EQ(ann().money(money::diamonds), 0);
    mgr::ViewMgr().closeOpen({view::TIPS});
    // From day 8 to day 14, the last one, on which no line about tomorrow may be shown.
    for (int day = 9; day <= 14; ++day) {
        engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));
        run(3);
    }
    EXPECT_FALSE(sees("tomorrowLine"));
    ann().earn(money::diamonds, 1000);
    // The last day allows four exchanges. Half an hour after each is more than the wait between
    // them, and the page is opened anew before the next look.
    for (int time = 0; time < 4; ++time) {
        EXPECT_FALSE(sees("over"));
        tapOn("exchange");
        run(1);
        engine().setWallTime(engine().wallTime() + 1800);
        run(2);
        openPage(1019, view::ACTIVETIANZS);
    }
    EXPECT_TRUE(sees("over"));
    look("page_1019_over");
    engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));
    waitUntil([] { return !isOpen(view::ACTIVITY); }, "the end, and the way back");
}

TEST_F(Calendars, AWheelTurnsForFourTokens) {
    createRole();
    // Four each of three tokens but none of the fourth, and a turn needs all of them, so the first
    // try is refused.
    for (const ItemId token : {221015021, 221015022, 221015023}) ann().give(token, 4);
    enterGame();
    openOn(2, 3007, view::ACT2LUCKY);
    tapOn("turn");
    EXPECT_EQ(toast(), uiText("DOUBLE_DEC13"));
    EXPECT_FALSE(the("many").touchable());
    ann().give(221015024, 3);
    run(0.5);
    openPage(3007, view::ACT2LUCKY);
    EXPECT_TRUE(the("many").touchable());
    tapOn("turn");
    run(1);
    look("page_3007_turns");
    engine().tap(the("turn").worldBox().centre());  // nobody disturbs it
    waitUntil([] { return isOpen(view::PACKGETITEM); }, "the prize");
    // The wheel comes to rest on a whole step of 60 degrees and not between two prizes.
    EXPECT_EQ(static_cast<int>(the("wheel").rotation()) % 60, 0);
    tapOn("Button_sure");
    run(1);
    EXPECT_EQ(ann().held(221015021), 3);
    EXPECT_EQ(ann().held(221015024), 2);
    // He holds 3, and 2 of the last token, so the scarcest allows two turns: 3 - 2 = 1 and 2 - 2 =
    // 0.
    tapOn("many");
    waitFor("check");
    tapOn("check");
    tapOn("sure");
    run(0.5);
    tapOn("turn");
    waitUntil([] { return isOpen(view::PACKGETITEM); }, "the prizes");
    EXPECT_EQ(ann().held(221015021), 1);
    EXPECT_EQ(ann().held(221015024), 0);
}

TEST_F(Calendars, TheDoubleElevenHasADoorInTheTown) {
    enterGame();
    run(1);
    EXPECT_FALSE(sees("festival"));
    engine().setWallTime(engine().wallTime() + static_cast<double>(10 * aDay));
    // Long enough for a heartbeat, after which the door appears in the town.
    run(12);
    EXPECT_EQ(badge("festival"), "1");
    tapOn("festival");
    waitUntil([] { return isOpen(view::DOUBLE); }, "the market");
    run(1);
    EXPECT_FALSE(first().touchable());
    // Nothing can be taken before this. The recharge readies the draw on the second tab and two
    // awards on the first.
    recharge(30);
    tapOn("tab_2");
    run(1);
    look("page_2002");
    take(the("draw"));
    tapOn("tab_1");
    run(1);
    take();
    take();
    EXPECT_FALSE(first().touchable());
    look("page_2001");
    EXPECT_EQ(value(REAND_11_REAND), 0);
    // One of each token, enough for the single turn further down.
    for (const ItemId token : {221015021, 221015022, 221015023, 221015024}) ann().give(token, 1);
    tapOn("tab_3");
    run(1);
    look("page_2003");
    tapOn("Button_close");
    run(1);
    EXPECT_FALSE(isOpen(view::DOUBLE));

    // Goes straight to the third tab, so the wheel can be turned without touching a tab first.
    goTo(view::DOUBLE, 3);
    run(1);
    tapOn("turn");
    waitUntil([] { return isOpen(view::PACKGETITEM); }, "the prize");
    tapOn("Button_sure");
    run(0.5);
    // The seven days pass with the market open. At their end both the screen and its door in the
    // town must be gone.
    for (int day = 0; day < 7; ++day) {
        engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));
        run(11);
    }
    EXPECT_FALSE(isOpen(view::DOUBLE));
    EXPECT_FALSE(sees("festival"));
}

TEST_F(Calendars, TheStarsTellWhenActivitiesCome) {
    enterGame();
    openOn(2, 3013, view::ACTIVITYTIME);
    // Reads the time shown in one row of the table. Rows count from 0.
    const auto when = [this](std::size_t entry) {
        return the<TableView>("entries").cell(entry)->find<Label>("when")->text();
    };
    EXPECT_EQ(when(0), uiText("ACT2_LIMIT_ALWAYS"));
    // The wheel: five days from the second on.
    const std::tm last = calendarTime(GameServer::now() + 4 * aDay);
    // The second day is today, so the fifth day of the wheel is four days ahead. The month in a tm
    // counts from 0, hence the 1 added.
    EXPECT_EQ(when(2), uiText("ACT2_LIMIT_NOW", {uiText("ACTIVE_CELEBRATE_DAY", {last.tm_mon + 1, last.tm_mday})}));
}

}  // namespace
