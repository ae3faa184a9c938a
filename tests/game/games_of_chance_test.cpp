// The games of chance, played to their ends by touch.
#include "game/common/navigation.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/diamond_draws.hpp"
#include "game/screens/lottery.hpp"
#include "game/screens/lucky_star.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/parade.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/tips.hpp"
#include "message/diamond_draws.hpp"
#include "message/lottery.hpp"
#include "message/lucky_star.hpp"
#include "message/money_tree.hpp"
#include "message/parade.hpp"
#include "server/bag.hpp"
#include "server/events.hpp"
#include "support/activity_pages.hpp"

namespace {

class GamesOfChance : public ActivityPages {
protected:
    // Leaves the role with exactly the given diamonds: what it has is paid away first, and only
    // after the level is reached, so nothing gained on the way remains. It is done before the game
    // is entered, so the client starts with these numbers.
    void enterAs(std::int64_t level, std::int64_t diamonds) {
        createRole();
        ann().reachLevel(level);
        ann().pay(money::diamonds, ann().money(money::diamonds));
        ann().earn(money::diamonds, diamonds);
        enterGame();
    }
};

TEST_F(GamesOfChance, TheMoneyTreeIsShakenWhileItCostsLittle) {
    // Enough for one shake at 5, one at 6 and ten together at 112, so the purse ends at 0 and the
    // last touch must be refused.
    enterAs(20, 5 + 6 + 112);
    goTo(view::ACTIVITY);  // as the plus beside the gold does
    waitFor("shake");
    run(1);
    EXPECT_EQ(textOf("gold"), "3900");
    EXPECT_EQ(textOf("price"), "5");
    fillBag();
    std::int64_t gold = ann().money(money::gold);
    tapTwice("shake");
    run(0.6);
    look("page_1001_falls");
    EXPECT_EQ(textOf("left"), "399/400") << "gold needs no room, and a second touch is none";
    EXPECT_GE(ann().money(money::gold), gold + 3900);
    run(2);

    // The server's answer gets lost on the way. The shake must still count once: 398, neither 399
    // nor 397.
    loseAnswer([this] { tapOn("shake"); });
    run(1);
    EXPECT_EQ(textOf("left"), "398/400");
    tapOn("many");
    EXPECT_EQ(textOf("price"), toText(112));
    tapOn("shake");
    run(2.5);
    look("page_1001_falls_long");
    EXPECT_EQ(textOf("left"), "388/400");
    EXPECT_EQ(ann().money(money::diamonds), 0);
    // Lets the long fall of gold end before the next touch.
    run(5);
    tapOn("shake");
    waitFor(uiText("NO_ENOUGH_ZS"));
    EXPECT_EQ(textOf("left"), "388/400");
}

TEST_F(GamesOfChance, TheStarStopsWhereTheServerSays) {
    // The first draw is free, the second and third take 200 together and the ten take 2000, which
    // brings the purse to exactly 0.
    enterAs(30, 2200);
    openOn(1, 1032, view::LUCKY_STAR_VIEW);
    tapOn("tab_2");
    run(0.5);
    look("page_1032_ring");
    tapOn("cell_8");
    waitUntil([] { return isOpen(view::PRO_TIPS); }, "what a double card is");
    mgr::ViewMgr().closeOpen({view::PRO_TIPS});
    const auto diamonds = [this] { return ann().money(money::diamonds); };
    fillBag();
    tapOn("draw_1");
    run(0.5);
    EXPECT_FALSE(isOpen(view::PACKGETITEM)) << "there is no room, whatever comes";
    while (!hasRoom(ann(), 20)) ann().take(112023001, 1);
    run(0.5);
    mgr::ViewMgr().closeOpen({view::TIPS});

    // Two touches must make one draw, which the luck of 1 shows further down.
    tapTwice("draw_1");
    run(1);
    look("page_1032_runs");
    EXPECT_FALSE(isOpen(view::PACKGETITEM)) << "the light still runs";
    takeGifts();
    EXPECT_EQ(textOf("luck"), "1");
    EXPECT_EQ(diamonds(), 2200) << "free";
    tapOn("draw_1");
    run(1);
    engine().tap({60, 300});  // he can't wait
    run(0.1);
    takeGifts();
    EXPECT_EQ(textOf("luck"), "2");

    tapOn("draw_1");
    run(1);
    // The draw has been asked for by now, so after the new connection its gifts must still be
    // shown, and the luck must grow by one, not by two.
    server.dropLine();  // while the light runs
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    takeGifts();
    EXPECT_EQ(textOf("luck"), "3");
    EXPECT_EQ(diamonds(), 2000);
    tapOn("draw_10");
    takeGifts();
    EXPECT_EQ(textOf("luck"), "13");
    EXPECT_EQ(diamonds(), 0);
    tapOn("draw_1");
    waitFor(uiText("NO_ENOUGH_ZS"));
    tapOn(uiText("CANCEL"));

    // A reference into the server's own record: what is written here changes the server's state
    // without any touch or message.
    auto& taken = pageOf(ann(), 1032).taken;
    taken[0] = 10;  // free draws and praises: nothing waits but the chest
    taken[2] = 3;
    tapOn("chest_1");
    waitFor("Button_get");
    run(0.5);
    look("page_1032_chest");
    tapTwice("Button_get");
    takeGifts();
    // One chest for two touches, and the luck that it cost is gone.
    EXPECT_EQ(ann().held(221023060), 1);
    EXPECT_EQ(value(property_index::LUCKY_STAR), 0);
}

TEST_F(GamesOfChance, TheLuckiestStandOnSteps) {
    enterAs(30, 12'000);
    openOn(3, 1032, view::LUCKY_STAR_VIEW);
    tapOn("tab_3");
    run(1);
    look("page_1032_ranks");
    // The pause after each praise lets it be counted before the next, so three use up what he has
    // and the fourth gets only a toast.
    for (int praise = 0; praise < 3; ++praise) {
        tapOn("praise");
        run(1.5);
    }
    EXPECT_EQ(textOf("praises_left"), "0");
    tapOn("praise");
    EXPECT_EQ(toast(), uiText("ACTIVE_TEXT68"));
    tapOn("king");
    run(0.5);
    look("page_1032_king");
    engine().tap({20, 20});
    run(0.5);
    // A day further on the activity is over: the page still opens its tabs, but a draw is answered
    // with a toast.
    engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));
    run(3);
    look("page_1032_over");
    tapOn("tab_2");
    tapOn("draw_1");
    EXPECT_EQ(toast(), uiText("ACTIVE_LUCK_STAR_22"));
}

TEST_F(GamesOfChance, TheParadeGoesAsFarAsTheDieSays) {
    enterAs(40, 10'120);
    openOn(8, 1044, view::ACT_MONOPOLY_VIEW);
    look("page_1044");
    // Read from the server, where the roll is settled as soon as it is asked for; the figure on
    // the screen walks there afterwards.
    const auto steps = [this] { return pageOf(ann(), 1044).done[0]; };
    fillBag();
    tapOn("roll_1");
    waitFor(uiText("CANCEL"));
    EXPECT_EQ(steps(), 0) << "he couldn't carry what he finds";
    tapOn(uiText("CANCEL"));
    while (!hasRoom(ann(), 20)) ann().take(112023001, 1);
    run(0.5);

    tapTwice("roll_1");
    run(0.4);
    look("page_1044_die");
    // Taken while the die still shows. If the second touch had rolled as well, the number would
    // have grown by the time he walks.
    const std::int64_t thrown = steps();
    EXPECT_GT(thrown, 0);
    run(1.4);
    look("page_1044_walks");
    EXPECT_EQ(steps(), thrown) << "two touches, one roll";
    // Gives the walk twelve seconds in four parts and closes the gifts and the shop after each, as
    // either may open where he stops and would lie over the buttons that are tapped next.
    const auto arrive = [this] {
        for (int more = 0; more < 4; ++more) {
            run(3);
            mgr::ViewMgr().closeOpen({view::PACKGETITEM, view::MYSTERIUOUSSHOP});
        }
    };
    arrive();
    EXPECT_EQ(textOf("score"), "10");
    EXPECT_EQ(value(property_index::ATT_40915), ann().property(property_index::ATT_40915));

    tapOn("roll_1");
    run(0.6);
    // A touch ends the walk early, so the new score is there half a second later.
    engine().tap({300, 500});  // he can't wait
    run(0.5);
    EXPECT_EQ(textOf("score"), "20");
    arrive();
    tapOn("roll_1");
    run(0.6);
    // The line breaks in the middle of the walk. The roll was already made, so the score must be
    // 30 after the new connection, counted once.
    server.dropLine();
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    run(1);
    EXPECT_EQ(textOf("score"), "30");
    arrive();

    auto& done = pageOf(ann(), 1044).done;
    // Sets the place he starts from, so that the next fields don't depend on the dice thrown
    // before.
    done[0] = 30;  // where nothing but gifts lie
    done[1] = 1;   // a lucky die
    tapOn("roll_1");
    run(1);
    engine().tap({300, 500});  // it is a long way there
    arrive();
    tapOn("Button_luckdice");
    run(0.5);
    tapOn("dice_1");
    run(1);
    engine().tap({300, 500});
    run(0.1);
    EXPECT_FALSE(sees(uiText("MONO_SPEAK_FREE", {1}))) << "nobody gave him a roll";
    arrive();

    tapOn("roll_10");
    run(0.5);
    look("page_1044_asks");
    tapOn(uiText("SURE"));
    run(3);
    look("page_1044_ten");
    arrive();
    // Ten for each roll: 30 from the first three, 10 from the fourth, 10 from the lucky die and
    // 100 from the ten together.
    EXPECT_EQ(textOf("score"), "150");

    // Five steps from 58 lead over the end of the round, which makes the first tour.
    done[0] = 58;
    done[1] = 1;  // a lucky die
    run(11);      // until the next heartbeat
    goTo(view::ACTIVITY, 1044);
    run(2);
    tapOn("Button_luckdice");
    run(0.5);
    look("page_1044_lucky");
    tapOn("dice_5");
    run(2.5);
    look("page_1044_round");
    arrive();
    EXPECT_EQ(textOf("tours"), "1");
    // The one lucky die was spent on the five, so the button has nothing left to open.
    tapOn("Button_luckdice");
    EXPECT_EQ(toast(), uiText("MONO_LUCK_COUNT"));
    tapOn("Button_awards");
    run(1);
    look("page_1044_awards");
    take(first());
    EXPECT_EQ(ann().held(221062002), 10);
    tapOn("Button_close");
    run(0.5);
    tapOn("Button_rank");
    run(1);
    look("page_1044_ranks");
    tapOn("Button_close");
    run(0.5);
    tapOn("roll_1");
    run(0.3);
    engine().setWallTime(static_cast<double>(nextMidnight(GameServer::now())));
    arrive();
    // Five free rolls belong to the new day, and those he carries as things are added. They are
    // read from the server, since the fields on the way may have given him some.
    EXPECT_EQ(textOf("free"), uiText("MONO_FREE", {5 + ann().held(221011021)})) << "a new day, while he walks";

    tapOn("Button_awards");
    run(0.5);
    G_mainView();
    run(1);
    EXPECT_FALSE(isOpen(view::TOURAWARDSVIEW)) << "it goes with the parade";
}

TEST_F(GamesOfChance, AShopStandsBesideTheWayForAnEvening) {
    enterAs(40, 10'000);
    openOn(8, 1044, view::ACT_MONOPOLY_VIEW);
    auto& done = pageOf(ann(), 1044).done;
    // The offers are written straight into the server's record together with today's number, so
    // the shop shows known goods instead of chance ones.
    done[2] = dayNumber(GameServer::now());
    done[1001] = 20;
    done[2001] = -1;  // it isn't offered
    done[2005] = 1;
    mgr::ViewMgr().showView(view::MYSTERIUOUSSHOP);
    run(1);
    look("page_1044_shop");
    const auto buyFirst = [this] {
        engine().tap(first("goods", "buy").worldBox().centre());
        run(0.5);
        tapOn("Button_sure");
        run(1);
    };
    // Refuses this one request until it is cleared; the second purchase would fail too if it
    // stayed.
    server.trouble.refuse[ParadeShopAsk::id] = status::tooLittleGold;
    buyFirst();
    server.trouble.refuse.clear();
    mgr::ViewMgr().closeOpen({view::PLURAL_BUY_TIPSVIEW});
    // Nothing is asked while the line is away. The new connection must not take the refused
    // purchase for one that went through.
    loseAnswer([] {});
    run(1);
    EXPECT_NE(toast(), uiText("ACTIVE_OLD_BACK_15")) << "he has bought nothing";
    buyFirst();
    EXPECT_EQ(toast(), uiText("ACTIVE_OLD_BACK_15"));
    EXPECT_EQ(ann().held(221062002), 1);
    Node& last = *the<TableView>("goods").cell(1)->find("buy");
    // The place is kept, not the button, because the list may build its rows anew between the two
    // touches.
    const Point place = last.worldBox().centre();
    engine().tap(place);
    engine().tap(place);
    run(1);
    // Two purchases, at 200 and 400 together; neither the refused one nor the second touch has
    // cost anything.
    EXPECT_EQ(ann().money(money::diamonds), 10'000 - 200 - 400);
    EXPECT_FALSE(the<TableView>("goods").cell(1)->find("buy")->touchable());
}

TEST_F(GamesOfChance, ListsHaveTheirOrderWhateverThatOfTheAnswerIs) {
    enterAs(40, 0);
    openOn(8, 1044, view::ACT_MONOPOLY_VIEW);
    // Opens the screen, gives the server's own answer time to arrive, and then pushes a prepared
    // reply over it, so the prepared one is what the screen shows last.
    const auto shows = [this](const ViewName& screen, const auto& reply) {
        mgr::ViewMgr().showView(screen);
        run(0.7);
        server.pushToAll(reply);
        run(0.3);
    };
    // The second in rank comes first in the message; the list must sort by rank and not keep the
    // order of arrival.
    shows(view::MONO_RANK_VIEW, ParadeRanksReply{.paradeRank = {{.rankId = 2, .name = "ben"}, {1, "ann"}}});
    EXPECT_EQ(the<TableView>("ranks").cell(0)->find<Label>("name")->text(), "ann");
    mgr::ViewMgr().closeOpen({view::MONO_RANK_VIEW});
    shows(view::MAINLOTTERY, WinnersReply{.peiod = 1, .awardUsers = {{2, 60, 7, "ben"}, {1, 900, 8, "ann"}}});
    EXPECT_EQ(the("winners").find<Label>("name")->text(), "ann");
    mgr::ViewMgr().closeOpen({view::MAINLOTTERY});
    shows(view::MYSTERIUOUSSHOP, ParadeShopReply{{{1001, -1}, {1002, 3}}});
    EXPECT_FALSE(the<TableView>("goods").cell(1)) << "the first isn't offered today";
}

TEST_F(GamesOfChance, DigitsRollUntilTheyTellHowManyTimes) {
    enterAs(20, 20 + 30 - 19);
    openOn(1, 1038, view::ACTIVE_LUCKY_VIEW);
    fillBag();
    tapTwice("draw");
    run(0.5);
    look("page_1038_asks");
    tapTwice(uiText("SURE"));
    run(1.5);
    look("page_1038_rolls");
    EXPECT_FALSE(isOpen(view::PACKGETITEM));
    // Read while the digits still roll. The purse must be the same after the gifts are taken, as
    // showing them adds nothing. Of 31 diamonds 11 are left after the draw, and at least 102 are
    // won.
    const std::int64_t held = ann().money(money::diamonds);
    EXPECT_GE(held, 11 + 102) << "the server has drawn";
    takeGifts();
    EXPECT_EQ(ann().money(money::diamonds), held);
    look("page_1038_waits");
    EXPECT_FALSE(the("draw").touchable());
    EXPECT_EQ(value(property_index::ATT_40791), 0);

    // The next draw opens after two hours; the one after it is given four further down.
    engine().setWallTime(engine().wallTime() + 7200);
    run(2);
    EXPECT_EQ(value(property_index::ATT_40791), 1);
    tapOn("draw");
    run(0.5);
    // The second draw is made although its answer is lost, so the button must be locked after the
    // new connection and not offer the same draw again.
    loseAnswer([this] { tapOn(uiText("SURE")); });
    run(1);
    EXPECT_FALSE(the("draw").touchable()) << "it is drawn, and the next one takes its time";
    ann().role().vip = 2;
    cache::Player().updateProperty(property_index::VIPLV, 2);  // nobody celebrates
    tapOn("Button_record");
    run(1);
    look("page_1038_records");
    take();
    EXPECT_FALSE(first("rows").title().empty());

    // The wait is over but the purse is empty, so the touch leads to the lack of diamonds.
    ann().pay(money::diamonds, ann().money(money::diamonds));
    engine().setWallTime(engine().wallTime() + 14'400);
    goTo(view::ACTIVITY, 1038);
    run(2);
    tapOn("draw");
    waitFor(uiText("NO_ENOUGH_ZS"));
}

TEST_F(GamesOfChance, SomebodyWinsEachEvening) {
    enterAs(20, 500);
    // Forty seconds before nine in the evening, eight days after the coming midnight: the page is
    // first seen with the winner unknown, and the drawing begins while it is open.
    engine().setWallTime(static_cast<double>(nextMidnight(GameServer::now())) +
                         static_cast<double>(8 * aDay + 21 * anHour - 40));
    run(11);
    openPage(3011, view::AWARDRANK);
    look("page_3011");
    EXPECT_TRUE(sees("unknown"));
    run(6);
    tapOn("own");
    run(0.7);
    look("page_3011_own");
    EXPECT_EQ(textOf("page"), "1/1");
    tapOn("on");
    tapOn("Button_close");
    waitUntil([this] { return sees("digits"); }, "the drawing");
    run(1);
    look("page_3011_draws");
    // A touch cuts the drawing short, and the winner must be named a second later.
    engine().tap({300, 500});
    run(1);
    look("page_3011_drawn");
    EXPECT_NE(textOf("winner"), uiText("ACT2_AWARD_RANK_NONE"));
    tapOn("winners");
    run(0.7);
    look("page_3011_winners");
    tapOn("Button_close");
    run(0.5);
    tapOn("before");
    run(0.7);
    look("page_3011_before");
    EXPECT_EQ(textOf("count"), uiText("ACT2_AWARD_RANK_DESC19", {17}));
}

}  // namespace
