// A player at his guild's table of cups.
#include "message/guild_research.hpp"
#include "game/common/entrances.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/pack.hpp"
#include "game/utils/user_default.hpp"
#include "message/rules/guild.hpp"
#include "support/guilds.hpp"
#include "support/play.hpp"

namespace {

// Plays the cup game of a guild from the open prizes through the shuffle to lifting and resetting.
// A cup counts as covered while its node is seen; once it is lifted, the prize in the slot below
// shows instead. The tests disturb this course with lost answers, double taps, early touches and a
// dropped line, and check that cups, price and purse still agree.
class AtTheCups : public Play {
protected:
    Player& me() { return server.player("ann"); }
    void goToTheTable(std::int64_t diamonds) {
        createRole();
        foundedBy(me());
        me().pay(money::diamonds, me().money(money::diamonds) - diamonds);
        enterGame();
        goTo(view::GUILD_VIEW);
        tapOn("research");
        waitFor("start");
        run(0.5);
    }
    bool isCovered(int cup) { return sees(text("cup_", cup)); }
    // The reset button appears when the shuffle is over, so waiting for it means the cups can be
    // chosen.
    void shuffle() {
        tapOn("start");
        waitFor("reset");
    }
};

TEST_F(AtTheCups, TheCupsComeDownAndGoUpOneByOne) {
    goToTheTable(40);
    EXPECT_TRUE(sees("slot_1"));
    EXPECT_FALSE(isCovered(1));
    look("cups-open");
    tapOn("start");
    run(1.4);
    look("cups-falling");
    waitFor("reset");
    run(0.2);
    look("cups-covered");
    EXPECT_FALSE(sees("slot_1"));
    // With no cup lifted yet there is nothing to reset.
    EXPECT_FALSE(the("reset").touchable());

    // The first is free, and the answer to it gets lost.
    loseAnswer([&] { tapOn("cup_5"); });
    waitUntil([&] { return !isCovered(5) && sees("slot_5"); }, "a prize, after the line was lost");
    run(1.5);
    mgr::ViewMgr().closeOpen({view::PACKGETITEM});  // it may be the great one
    // Read after the first prize, which may itself have brought diamonds.
    const std::int64_t held = me().money(money::diamonds);
    EXPECT_EQ(textOf("price"), "30");
    // The place is kept because the cup may be gone by the second tap.
    const Point next = the("cup_6").worldBox().centre();
    engine().tap(next);
    engine().tap(next);
    waitUntil([&] { return !isCovered(6); }, "the next prize");
    run(1.5);
    look("cups-lifted");
    mgr::ViewMgr().closeOpen({view::PACKGETITEM});
    // One cup costs 30. If it hides 100 diamonds the balance is -30 + 100 = +70; paying twice
    // would fit neither sum.
    EXPECT_TRUE(me().money(money::diamonds) == held - 30 || me().money(money::diamonds) == held + 70);

    // Then it costs more than he has.
    me().pay(money::diamonds, me().money(money::diamonds));
    tapOn("cup_7");
    waitFor(uiText("NO_ENOUGH_ZS"));
    tapOn(uiText("CANCEL"));
    EXPECT_TRUE(isCovered(7));

    tapOn("records");
    waitFor(uiText("GUILD_DEC_72", {1}));
    look("cups-records");
    tapOn("Button_close");
    run(0.5);
    loseAnswer([&] { tapOn("reset"); });
    waitFor("start");
    // One of four resets is used, even though its answer was lost.
    EXPECT_EQ(textOf("resetsLeft"), "3/4");
    EXPECT_FALSE(isCovered(7));
}

TEST_F(AtTheCups, HeComesBackToTheSameCups) {
    // No diamonds are needed, as the first cup is free.
    goToTheTable(0);
    shuffle();
    tapOn("cup_1");
    waitUntil([&] { return !isCovered(1); }, "a prize");
    run(1.5);
    mgr::ViewMgr().closeOpen({view::PACKGETITEM});
    tapOn("Button_close");
    run(0.5);
    EXPECT_EQ(badge("research"), "dot");  // he can still reset it
    tapOn("research");
    waitFor("cup_2");
    EXPECT_FALSE(isCovered(1));
    EXPECT_TRUE(sees("slot_1"));
}

TEST_F(AtTheCups, ATouchEndsTheShuffle) {
    goToTheTable(0);
    const Point home = the("slot_9").worldBox().centre();
    // The three moments fall at different points of the shuffle. Each round ends with a reset,
    // which uses three of the four he has.
    for (const double seconds : {0.3, 1.5, 2.5}) {
        tapOn("start");
        run(seconds);
        engine().tap({screenSize.width / 2, 20});
        run(0.1);
        for (int cup = 1; cup <= 9; ++cup) EXPECT_TRUE(isCovered(cup)) << cup;
        run(4);  // and nothing moves on
        // The cup must rest over its own slot, within 30 units, and not where the touch caught it.
        EXPECT_LT(distance(the("cup_9").worldBox().centre(), home), 30);
        tapOn("cup_9");
        waitUntil([&] { return !isCovered(9); }, "a prize");
        run(1.5);
        mgr::ViewMgr().closeOpen({view::PACKGETITEM});
        tapOn("reset");
    }
}

TEST_F(AtTheCups, ALostLineEndsNoShuffle) {
    goToTheTable(0);
    tapOn("start");
    run(0.5);
    server.dropLine();
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    waitFor("reset");
    // No cup was chosen before the line dropped, so nine must be covered after the return.
    for (int cup = 1; cup <= 9; ++cup) EXPECT_TRUE(isCovered(cup)) << cup;
}

}  // namespace
