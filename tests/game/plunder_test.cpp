// Fragments, by the fingers of those who take them and of those who miss them.
#include <gtest/gtest.h>

#include "game/cache/plunder_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/screens/plunder.hpp"
#include "message/plunder.hpp"
#include "server/chance.hpp"
#include "support/play.hpp"

namespace {

// Giving one firstPiece and one lastPiece is enough here for the key to be assembled, and petal is
// a piece of bell. The tests rely on these pairs, so change an id together with its partner.
constexpr ItemId key = 112055001, lastPiece = 810105014, firstPiece = 810105011;
constexpr ItemId bell = 112053001, petal = 810103011;

class Plunder : public Play {
protected:
    // Level, attempts and vip are set on the server before enterGame, so they hold from the first
    // view on. The dice get a fixed seed, which keeps chance the same from run to run. The view
    // can be there before its data, hence the wait until the cache lends the key.
    void open(int vip = 0, std::int64_t level = 30) {
        dice().seed(5);
        if (!server.hasRole("ann", 1)) createRole();
        me().setProperties({{property_index::LV, level}, {property_index::ATHLETICS_COUT, 20}});
        me().role().vip = vip;
        enterGame();
        goTo(view::QD_TOP_LIST);
        waitFor("Qd_MainView");
        waitUntil([] { return cache::QiangDuo().lends(key); }, "the fragments");
        run(0.5);
    }
    Player& me() { return server.player("ann"); }
    Player& neighbour(std::int64_t level) {
        createRole("ben");
        Player& ben = server.player("ben");
        ben.setProperty(property_index::LV, level);
        return ben;
    }
    // Changes only items with a team slot above 0, so the line-up must exist when this is called.
    // POWER is written by hand as well, because nothing here works it out from the new values. It
    // serves whichever side has to win: ann as the robber, or ben as the thief.
    static void grow(Player& one) {  // so that nobody wakes up in time
        for (PackItem& item : one.state<Pack>().items)
            if (item.property(item_property::TEAM_SLOT) > 0)
                item.propertys[property_index::ATK] = item.propertys[property_index::MAX_HP] = 100'000'000;
        one.setProperty(property_index::POWER, 9'000'000);
    }
    // Hands the choice straight to the view instead of tapping, so the view must already be open.
    static void choose(ItemId spirit) { mgr::ViewMgr().get(view::QD_TOP_LIST)->setData(SpiritChosen{spirit}); }
    // Climbs from the named node to its nearest ancestor that also holds the button, so "ben"
    // leads to the button closest to his name and not just to the first on the screen. There must
    // be such an ancestor, for the climb has no other end.
    void tapBeside(std::string_view what, std::string_view button) {
        Node* row = &the(what);
        while (!row->seek(button)) row = row->parent();
        engine().tap(row->seek(button)->worldBox().centre());
        engine().step();
    }
};

TEST_F(Plunder, ABeginnerPutsHisFirstThingTogether) {
    open();
    look("plunder_new");
    EXPECT_EQ(textOf("name"), "守门人的钥匙") << "what he is helped with comes first";
    // With pieces still missing the tap must end in a message and nothing else.
    tapOn("Button_assemble");
    run(0.2);
    EXPECT_EQ(toast(), uiText("RES_TEAM_94"));
    me().give(firstPiece, 1);
    me().give(lastPiece, 1);
    run(0.3);
    // The second tap comes while the first is still being answered. It must neither make a second
    // key nor disturb the show.
    tapOn("Button_assemble");
    tapOn("Button_assemble");
    run(0.8);
    look("plunder_making");
    waitFor("GetItemView");
    run(1);
    look("plunder_made");
    EXPECT_EQ(me().held(key), 1);
    tapOn(uiText("HSUI_DESC12"));
    run(0.5);
    EXPECT_EQ(cache::QiangDuo().getAmountBymId(lastPiece), 0);
    EXPECT_NE(textOf("name"), "守门人的钥匙") << "nothing is left of it: the next one has its place";
}

// He leafs only below the list: whoever scrolls there chooses nothing.
TEST_F(Plunder, AFingerOnTheListScrollsIt) {
    open();
    me().give(petal, 1);
    choose(bell);
    run(0.5);
    const std::string chosen = textOf("name");
    // Heights grow upwards, so y is the lower edge of the list: edge + 5 lies just inside it and
    // edge - 60 clearly below.
    const float edge = the("spirits").worldBox().y;
    const auto wipe = [this](float height) {
        engine().touch(TouchPhase::began, {400, height});
        // Seven moves from 380 down to 260, each followed by an engine step, so that the wipe
        // arrives as a movement and not as one jump. The finger is lifted at 240, 160 to the left
        // of where it began.
        for (float x = 380; x > 240; x -= 20, engine().step()) engine().touch(TouchPhase::moved, {x, height});
        engine().touch(TouchPhase::ended, {240, height});
        run(0.5);
    };
    wipe(edge + 5);
    EXPECT_EQ(textOf("name"), chosen);
    wipe(edge - 60);
    EXPECT_NE(textOf("name"), chosen);
}

TEST_F(Plunder, ALostLineLosesNothing) {
    me().give(firstPiece, 1);
    me().give(lastPiece, 1);
    open();
    loseAnswer([this] { tapOn("Button_assemble"); });
    // The server has used the pieces although its answer was lost, so the wait is on the cache of
    // the game. Both pieces were given before open(), which means the count really has to fall
    // from 1 to 0.
    waitUntil([] { return cache::QiangDuo().getAmountBymId(firstPiece) == 0; }, "the truth");
    run(0.5);
    EXPECT_EQ(me().held(key), 1);
    tapOn("Button_assemble");
    run(0.2);
    EXPECT_EQ(toast(), uiText("RES_TEAM_94")) << "the table knows, too";

    // Read before the first robbery, since each of the two must cost exactly one: from 20 it goes
    // to 19 with the lost answer and to 18 with the fight that is watched.
    const std::int64_t strength = me().property(property_index::ATHLETICS_COUT);
    tapBeside("1", "item");
    waitFor("Button_rob");
    run(0.3);
    loseAnswer([this] { tapOn("Button_rob"); });
    waitFor("Button_rob");
    run(0.5);
    EXPECT_EQ(me().property(property_index::ATHLETICS_COUT), strength - 1);
    tapOn("Button_rob");
    watchBattle();
    waitFor("Qd_MainView");
    EXPECT_EQ(me().property(property_index::ATHLETICS_COUT), strength - 2);
}

TEST_F(Plunder, WhoIsRefusedOthersKeepsThoseHeSees) {
    open();
    tapBeside("1", "item");
    waitFor("Button_rob");
    // Lowered on the server while the list is open, so the next request is refused although the
    // screen could still offer it. The old list has to survive that.
    me().setProperty(property_index::LV, 1);
    tapOn("Button_others");
    run(0.5);
    EXPECT_NE(toast(), "");
    EXPECT_TRUE(sees("Button_rob"));
}

TEST_F(Plunder, WhatIsTakenIsMissingAtTheOtherSide) {
    Player& ben = neighbour(35);
    ben.give(petal, 1);
    open();
    // Ann must win her fights, so that only chance decides whether the petal comes along.
    grow(me());
    choose(bell);
    run(0.3);
    tapBeside("1", "item");
    // A won fight need not bring the petal, hence up to twelve tries. The loop ends as soon as ben
    // no longer holds it.
    for (int tries = 0; tries < 12 && ben.held(petal); ++tries) {
        for (int houses = 0; houses < 60 && !sees("ben"); ++houses) {
            waitFor("Button_others");
            // Asking for others again too soon is refused, so the clock is moved on by ten before
            // each tap. Without this the search for ben would stand still.
            engine().setWallTime(engine().wallTime() + 10);
            tapOn("Button_others");
            run(0.3);
        }
        look("plunder_house");
        tapBeside("ben", "Button_rob");
        waitForScene(scene::FIGHT);
        run(1);
        look("plunder_versus");
        run(3);
        look("plunder_fight");
        watchBattle();
        waitFor("Qd_MainView");
        run(0.5);
    }
    EXPECT_EQ(ben.held(petal), 0);
    EXPECT_EQ(me().held(petal), 1);
    run(0.5);
    EXPECT_EQ(textOf("name"), "风铃草") << "back at what it is a part of";
    EXPECT_FALSE(isOpen(view::QD_QDLIST)) << "there is nothing more to look for";
}

TEST_F(Plunder, WhoSitsAtHisTableSeesWhatOthersTake) {
    Player& ben = neighbour(25);
    ben.role().vip = 3;
    open();
    me().give(petal, 1);
    run(0.3);
    // Ben plays over a connection of his own without any screen, so the game under test stays with
    // ann and has to hear of the theft by itself.
    Caller thief(server);
    thief.ask(AccountLoginAsk{.accountId = "ben", .serverId = 1});
    grow(ben);
    // Whether a theft brings the petal is left to chance, so ben may try sixty times. His attempts
    // are set back to 5 in each round, or he would run out of them.
    for (int nights = 0; nights < 60 && me().held(petal); ++nights) {
        ben.setProperty(property_index::ATHLETICS_COUT, 5);
        thief.replyTo<QuickPlunderReply>(QuickPlunderAsk{petal});
    }
    ASSERT_EQ(me().held(petal), 0);
    waitFor("TestTipsView");
    look("plunder_lost");
}

TEST_F(Plunder, OneKeyGoesOnUntilNothingIsMissingAndEndsThePeace) {
    open(3);
    grow(me());
    me().earn(money::diamonds, 50);
    tapOn("Button_peace");
    // Nothing is chosen yet, so this tap must only bring the message. The choice follows with
    // option_1.
    tapOn("Button_sure");
    run(0.2);
    EXPECT_EQ(toast(), uiText("RES_TEAM_118"));
    tapOn("option_1");
    look("plunder_peace");
    tapOn("Button_sure");
    tapOn(uiText("SURE"));
    waitUntil([] { return cache::QiangDuo().peaceLeft() > 3500; }, "peace");
    run(0.5);
    // Robbing while at peace needs a confirmation, and giving it ends the peace: peaceLeft falls
    // from above 3500 to 0.
    tapOn("Button_onekey");
    tapOn(uiText("SURE"));
    waitFor("Qd_oneKeyView");
    run(1);
    EXPECT_EQ(cache::QiangDuo().peaceLeft(), 0);
    // Raised on the server while the run is going on, so that it ends for want of missing pieces
    // and not for want of attempts.
    me().setProperty(property_index::ATHLETICS_COUT, 200);
    // The comma lets a second pass before each look. The sum is 2 when one of each piece is held.
    waitUntil([&] { return run(1), me().held(firstPiece) + me().held(lastPiece) == 2; }, "all pieces");
    run(2);
    look("plunder_haul");
    // Taken after the last piece has come. If the run went on by itself, the next three seconds
    // would lower it.
    const std::int64_t left = me().property(property_index::ATHLETICS_COUT);
    run(3);
    EXPECT_EQ(me().property(property_index::ATHLETICS_COUT), left) << "it is over";
    tapOn("Button_take");
    run(0.5);
    tapOn("Button_onekey");
    run(0.2);
    EXPECT_EQ(toast(), uiText("RES_TEAM_95"));
}

TEST_F(Plunder, PeaceIsPaidOnceThoughItsAnswerIsLost) {
    open();
    me().earn(money::diamonds, 500);
    // Read after the gift of 500, so that the end can be compared exactly: one payment of 50, not
    // none and not two.
    const std::int64_t diamonds = me().money(money::diamonds);
    tapOn("Button_peace");
    run(0.5);
    tapOn("option_1");
    tapOn("Button_sure");
    run(0.5);
    loseAnswer([this] { tapOn(uiText("SURE")); });
    waitUntil([] { return cache::QiangDuo().peaceLeft() > 0; }, "peace");
    run(0.5);
    EXPECT_FALSE(isOpen(view::QD_MIANZHAN)) << "nothing is left to be paid";
    EXPECT_EQ(me().money(money::diamonds), diamonds - 50);
}

TEST_F(Plunder, WhoLooksForOthersTooSoonIsToldSo) {
    open();
    tapBeside("1", "item");
    waitFor("Button_rob");
    run(0.5);
    tapOn("Button_others");
    run(0.3);
    EXPECT_EQ(toast(), uiText("QD_SAME_PEOPLE"));
    // The line is lost with no request under way. Coming back must not repeat the search from
    // before, which would bring the same message again.
    loseAnswer([] {});
    run(1);
    EXPECT_NE(toast(), uiText("QD_SAME_PEOPLE")) << "he has not asked";
    EXPECT_TRUE(sees("Button_rob"));
}

TEST_F(Plunder, TheHonourShopIsNextDoor) {
    open(0, 33);
    tapOn("Button_shop");
    // Two quick taps must open the shop once: a single close has to lead back to the table.
    tapOn("Button_shop");
    waitFor("BossShopView");
    run(0.5);
    tapOn("Button_close");
    run(0.5);
    EXPECT_EQ(textOf("name"), "守门人的钥匙") << "back at the same table";
}

TEST_F(Plunder, TiredThievesAreToldSo) {
    open(3);
    // With no attempts left the run must not begin. Another view comes up instead, and the one of
    // the run stays closed.
    me().setProperty(property_index::ATHLETICS_COUT, 0);
    tapOn("Button_onekey");
    waitFor("BuyComView_Fuck");
    EXPECT_FALSE(isOpen(view::QD_ONYKEY));
}

}  // namespace
