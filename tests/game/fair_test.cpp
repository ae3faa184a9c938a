// Eggs, bags, the chessboard and the pot, played to their ends by touch.
#include "game/common/navigation.hpp"
#include "game/screens/chessboard.hpp"
#include "game/screens/cornucopia.hpp"
#include "game/screens/eggs.hpp"
#include "game/screens/hatching.hpp"
#include "game/screens/lucky_bags.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/red_packet.hpp"
#include "game/screens/tips.hpp"
#include "game/screens/token_wheel.hpp"
#include "message/chessboard.hpp"
#include "message/eggs.hpp"
#include "message/lucky_bags.hpp"
#include "server/bag.hpp"
#include "server/events.hpp"
#include "support/activity_pages.hpp"

namespace {

using namespace property_index;

// Plays each activity page by touch, with a purse and a bag whose contents the test sets on the
// server. Most tests drop the line in the middle of an animation, come back, and then expect the
// prize to be told and paid all the same. A full bag has to stop a game before anything is spent.
class Fair : public ActivityPages {
protected:
    void enterWith(std::int64_t diamonds) {
        createRole();
        ann().reachLevel(40);
        // Whatever the role owns by now is paid out first, so that the purse holds exactly the
        // asked amount and later sums can be compared with it.
        ann().pay(money::diamonds, ann().money(money::diamonds));
        ann().earn(money::diamonds, diamonds);
        enterGame();
    }
    std::int64_t diamonds() { return ann().money(money::diamonds); }
    // Takes all of one item away on the server, gives the client half a second to hear of it, and
    // closes the tip that the full bag may have left open.
    void emptyBag() {
        ann().take(112023001, ann().held(112023001));
        run(0.5);
        mgr::ViewMgr().closeOpen({view::TIPS});
    }
    // Call it after the line was dropped: it waits for the offer to connect again, accepts it and
    // leaves a second for the page to recover.
    void comeBack() {
        waitFor(uiText("NET_MGR_DESC2"));
        tapOn(uiText("NET_MGR_DESC2"));
        run(1);
    }
};

TEST_F(Fair, FourEggsAreBrokenOneByOne) {
    enterWith(0);
    openOn(1, 1047, view::ACT_EGG_VIEW);
    tapOn("egg_2");
    run(1);
    EXPECT_EQ(textOf("digit_2"), "?") << "not before the first";
    tapTwice("egg_1");
    run(0.6);
    look("page_1047_strike");
    run(1);
    EXPECT_NE(textOf("digit_1"), "?");
    tapOn("egg_2");
    run(0.3);
    server.dropLine();  // while the mallet comes down
    comeBack();
    EXPECT_NE(textOf("digit_2"), "?");
    tapOn("egg_3");
    run(0.4);
    // A touch elsewhere while the egg is still being struck; the third digit must be known
    // afterwards all the same.
    engine().tap({60, 500});  // he can't wait
    run(0.5);
    // The digits are joined as text, not added: 1, 2 and 3 make "123".
    const std::string number = textOf("digit_1") + textOf("digit_2") + textOf("digit_3");
    EXPECT_TRUE(sees(uiText("ACT_EGG_8", {number})));
    look("page_1047_number");
    tapOn(uiText("SURE"));
    run(0.5);
    // The fourth egg counts though its answer is lost: the button must already ask for a recharge.
    loseAnswer([this] { tapOn("egg_4"); });
    run(1);
    EXPECT_EQ(the<Button>("claim").title(), uiText("RECHARGE"));
    recharge(100);
    waitUntil([this] { return the<Button>("claim").title() == uiText("HSUI_DESC1"); }, "it to be ready");
    look("page_1047_ready");
    // Read after the recharge, so that diamonds which came with it are not taken for the reward.
    const std::int64_t before = diamonds();
    take(the<Button>("claim"));
    // The first three digits are multiplied by the fourth: 123 and 4 would pay 492. Afterwards the
    // first egg's property is back at 0.
    EXPECT_EQ(diamonds(), before + *parseInteger(number) * *parseInteger(textOf("digit_4")));
    EXPECT_EQ(value(HIT_EGG_1), 0);
}

TEST_F(Fair, TheGoldenEggIsHitWhileThereAreMallets) {
    enterWith(0);
    openOn(7, 3002, view::HITEGG);
    tapOn("hit_1");
    EXPECT_EQ(toast(), uiText("RICH_RANK_DESC31"));
    recharge(100);
    waitFor(uiText("RICH_RANK_DESC18", {20}));
    fillBag();
    tapOn("hit_1");
    run(1);
    EXPECT_EQ(textOf("held"), uiText("RICH_RANK_DESC18", {20})) << "there is no room, whatever comes";
    emptyBag();
    tapTwice("hit_1");
    run(0.7);
    look("page_3002_strike");
    takeGifts();
    // One mallet is gone, though the egg was touched twice: 20 becomes 19. The ten blows below
    // take it to 9, even with the line lost in between.
    EXPECT_EQ(textOf("held"), uiText("RICH_RANK_DESC18", {19}));
    tapOn("hit_10");
    run(0.3);
    server.dropLine();
    comeBack();
    takeGifts();
    EXPECT_EQ(textOf("held"), uiText("RICH_RANK_DESC18", {9}));
    look("page_3002");
}

TEST_F(Fair, APrizeIsToldThoughItsPageCloses) {
    enterWith(0);
    openOn(7, 3002, view::HITEGG);
    recharge(100);
    waitFor(uiText("RICH_RANK_DESC18", {20}));
    tapOn("hit_1");
    run(0.7);
    // Leaves for the main screen while the blow is still shown, so the gifts have to appear
    // without the page that won them.
    G_mainView();
    EXPECT_FALSE(isOpen(view::HITEGG));
    takeGifts();
    EXPECT_TRUE(isOpen(view::MAIN));
}

TEST_F(Fair, SixBagsAreOpenedUntilThereAreNewOnes) {
    enterWith(30 + 50);
    openOn(12, 3012, view::ACTIVENEWABAG);
    fillBag();
    tapTwice("bag_3");
    run(2);
    EXPECT_FALSE(isOpen(view::PACKGETITEM)) << "there is no room, whatever comes";
    emptyBag();
    tapOn("bag_3");
    takeGifts();
    // A bag may have held diamonds, so the purse is emptied and filled with exactly the 30 that
    // the next bag costs.
    ann().pay(money::diamonds, diamonds());
    ann().earn(money::diamonds, 30);
    run(0.5);
    EXPECT_EQ(textOf("cost"), uiText("ACT_DEC_PRICE", {30}));
    tapOn("bag_3");
    run(0.5);
    EXPECT_FALSE(isOpen(view::TIPS)) << "it is open";
    tapOn("bag_5");
    run(0.5);
    look("page_3012_asks");
    tapOn(uiText("SURE"));
    run(0.5);
    look("page_3012_shakes");
    server.dropLine();
    comeBack();
    // The bag was paid for before the line was lost, so its gifts must come and the price must
    // have moved on from 30 to 50.
    takeGifts();
    EXPECT_EQ(textOf("cost"), uiText("ACT_DEC_PRICE", {50}));
    ann().pay(money::diamonds, diamonds());
    run(0.5);
    tapOn("bag_1");
    waitFor(uiText("NO_ENOUGH_ZS"));
    tapOn(uiText("CANCEL"));
    ann().earn(money::diamonds, 100);
    run(0.5);
    tapOn("refresh");
    run(0.5);
    tapOn(uiText("SURE"));
    run(1);
    look("page_3012_renewed");
    // New bags cost the whole 100 just earned. With none of them opened yet, asking for others is
    // answered with a toast.
    EXPECT_EQ(diamonds(), 0);
    tapOn("refresh");
    EXPECT_EQ(toast(), uiText("ACT_DEC_8"));
}

TEST_F(Fair, ABagIsToldOfAfterALineLostBetweenTwoAnswers) {
    enterWith(0);
    openOn(12, 3012, view::ACTIVENEWABAG);
    // Cuts the line at the moment the reply to the opening arrives, so that what the server sends
    // after it has to reach the player over the next line. The listener is kept in a variable
    // until the test ends.
    const Hearing opened = ::hear<LuckyBagOpenReply>([this](const auto&) { server.dropLine(); });
    tapOn("bag_2");
    comeBack();
    takeGifts();
}

TEST_F(Fair, TheWheelAndTheRedPacketTellWhatCameWhenTheLineIsLost) {
    constexpr ItemId tokens[] = {221015021, 221015022, 221015023, 221015024};
    enterWith(0);
    for (const ItemId token : tokens) ann().give(token, 1);
    openOn(2, 3007, view::ACT2LUCKY);
    fillBag();
    tapOn("turn");
    run(1);
    // One turn takes one of each token. With a full bag all four must still be there, and after
    // the turn below none.
    for (const ItemId token : tokens) EXPECT_EQ(ann().held(token), 1) << "there is no room, whatever comes";
    emptyBag();
    tapTwice("turn");
    run(1);
    EXPECT_FALSE(isOpen(view::PACKGETITEM)) << "it still turns";
    server.dropLine();
    comeBack();
    takeGifts();
    for (const ItemId token : tokens) EXPECT_EQ(ann().held(token), 0);

    openPage(3014, view::ACTIVENEWARED);
    const std::int64_t before = diamonds();
    tapTwice("Button_open");
    run(1);
    EXPECT_FALSE(isOpen(view::PACKGETITEM)) << "its digits still roll";
    server.dropLine();
    comeBack();
    takeGifts();
    // The packet brings at least 66 diamonds, and once it is opened its button is dead.
    EXPECT_GE(diamonds(), before + 66);
    EXPECT_FALSE(the("Button_open").touchable());
}

TEST_F(Fair, AnEggHatchesWhileHeWaits) {
    enterWith(0);
    openOn(22, 1020, view::ACTIVITYHATCH);
    tapOn("egg_2");
    run(0.5);
    tapOn("Button_start");
    run(0.5);
    look("page_1020_missing");
    // The second egg can't be started for want of something, so whichever of these views came up
    // is closed before the first egg is tried.
    mgr::ViewMgr().closeOpen({view::TIPS, view::NOENOUGHTVIEW, view::ACTIVITYHATCHSTART});
    run(0.5);
    tapOn("egg_1");
    run(0.5);
    tapTwice("Button_start");
    run(1);
    look("page_1020_hatching");
    EXPECT_TRUE(sees("progress"));
    tapOn("nest");
    run(0.5);
    EXPECT_FALSE(the("Button_start").touchable());
    // An hour is jumped over on the wall clock; the three seconds of play after it let the page
    // notice that the egg is ready.
    engine().setWallTime(engine().wallTime() + 3'600);
    run(3);
    look("page_1020_ready");
    // The first egg is emptied with the answer lost, so no result is shown, yet the nest must be
    // free. The second round goes through the same steps with the answer kept and expects the
    // result view.
    loseAnswer([this] { tapOn("Button_start"); });
    run(1);
    EXPECT_FALSE(sees("progress"));
    mgr::ViewMgr().closeOpen({view::ACTIVITYHATCHSTART});
    run(0.5);
    EXPECT_TRUE(sees("empty")) << "he has what was in it";
    tapOn("egg_1");
    run(0.5);
    tapOn("Button_start");
    run(1);
    engine().setWallTime(engine().wallTime() + 3'600);
    run(3);
    tapOn("nest");
    run(0.5);
    tapTwice("Button_start");
    waitUntil([] { return isOpen(view::ACTIVITYHATCHAWARD); }, "what was in it");
    run(1);
    look("page_1020_result");
    tapOn("Button_close");
    run(0.5);
    EXPECT_TRUE(sees("empty"));
}

TEST_F(Fair, TheMeepleWalksAsFarAsTheWheelSays) {
    enterWith(0);
    openOn(22, 1049, view::CHESSBOARDAWARDS);
    EXPECT_EQ(textOf("Text_times"), uiText("ACTIVE_CHESS_3", {2}));
    // An answer that belongs to no throw of this page, as one may come on entering. It names field
    // 3, but the figure must not set out.
    ann().push(ChessReply{.curChessNum = 3, .times = 2, .actLastTime = aDay});
    run(0.3);
    EXPECT_FALSE(the("pitch_on").acting()) << "the last throw is told, too; he has walked already";
    tapTwice("chess_start");
    run(2.5);
    look("page_1049_walks");
    run(5);
    const std::int64_t won = diamonds();
    // Whether the field reached gives anything depends on the throw, so gifts are taken when there
    // are some.
    if (isOpen(view::PACKGETITEM)) takeGifts();
    EXPECT_EQ(textOf("Text_times"), uiText("ACTIVE_CHESS_3", {1}));
    EXPECT_EQ(value(CHESSBOARD_RP), 1);
    tapOn("chess_start");
    run(1);
    server.dropLine();
    comeBack();
    if (isOpen(view::PACKGETITEM)) takeGifts();
    EXPECT_GE(diamonds(), won);
    // Both throws are used up, the second of them with the line lost. A recharge of 30 then brings
    // the count to 3.
    tapOn("chess_start");
    waitFor(uiText("ACTIVE_CHESS_6"));
    tapOn(uiText("CANCEL"));
    recharge(30);
    waitFor(uiText("ACTIVE_CHESS_3", {3}));
}

TEST_F(Fair, ThePotTurnsFewDiamondsIntoMany) {
    enterWith(0);
    openOn(8, 3015, view::ACTIVITYCORNUCOPIA);
    tapOn("play");
    EXPECT_EQ(toast(), uiText("ACT_C_DESC4", {"50"}));
    recharge(50);
    waitFor(uiText("ACT_C_DESC5"));
    // The recharge opened the game, but the stake is a matter of its own: with an empty purse the
    // pot must still refuse.
    ann().pay(money::diamonds, diamonds());
    run(0.5);
    tapOn("play");
    waitFor(uiText("NO_ENOUGH_ZS"));
    tapOn(uiText("CANCEL"));
    ann().earn(money::diamonds, 500);
    run(0.5);
    tapTwice("play");
    run(1.5);
    look("page_3015_turns");
    EXPECT_FALSE(isOpen(view::PACKGETITEM)) << "the pointer still turns";
    server.dropLine();
    comeBack();
    takeGifts();
    // The purse held 500 before the turn, so the pot must at least double it, though the line was
    // lost while the pointer turned.
    EXPECT_GE(diamonds(), 1000);
    EXPECT_TRUE(sees("played"));
    look("page_3015");
}

}  // namespace
