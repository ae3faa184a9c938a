// A player on the stairs out of the sea. Nothing leads there but the debug view.
#include "message/duel_ladder.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/screens/duels.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/vip.hpp"
#include "support/play.hpp"

namespace {

// The number of fights left is read from the label "fights". Most steps wait for that number
// before going on.
class OnTheStairs : public Play {
protected:
    Player& me() { return server.player("ann"); }
};

TEST_F(OnTheStairs, HisStrengthComesBackWhileTheDeviceSleeps) {
    createRole();
    me().setProperty(property_index::LV, 60);
    me().role().vip = 2;  // to others nothing comes back
    enterGame();
    mgr::ViewMgr().showView(view::CROSS_WAR_MAIN);
    waitFor("5");
    for (int left = 4; left >= 0; --left) {
        run(0.5);
        tapOn("fight");
        waitUntil([&] { return textOf("fights") == toText(left); }, "a fight");
    }
    // Three full intervals and a minute to spare. All five fights are used up, so exactly three
    // may come back.
    engine().setWallTime(engine().wallTime() + static_cast<double>(3 * constant("cross_time_back").integer() + 60));
    waitUntil([this] { return textOf("fights") == "3"; }, "three of them");
}

TEST_F(OnTheStairs, HeFightsBuysAndSpendsHisSouls) {
    createRole();
    me().setProperty(property_index::LV, 60);
    // Needed later, when the fights are used up and more are bought.
    me().earn(money::diamonds, 1000);
    enterGame();
    mgr::ViewMgr().showView(view::CROSS_WAR_MAIN);
    waitFor("5");
    run(1);
    look("stairs");
    for (int left = 4; left >= 0; --left) {
        tapOn("fight");
        waitUntil([&] { return textOf("fights") == toText(left); }, "a fight");
        run(0.5);
    }
    run(3);  // he walks
    look("stairs-later");
    // With no fights left the same button offers to buy some instead of starting one.
    tapOn("fight");
    waitFor("Button_buy");
    run(0.5);
    // Two quick taps may buy only once, so the count has to be 5 and not more.
    tapTwice("Button_buy");
    waitUntil([&] { return textOf("fights") == "5"; }, "more fights");
    run(0.5);
    // The fight takes place but its answer is lost. The count must still go from 5 to 4, and by
    // one only.
    loseAnswer([&] { tapOn("fight"); });
    waitUntil([&] { return textOf("fights") == "4"; }, "the fight counts");
    run(1);

    me().earn(money::warCoins, 500);
    tapOn("altar");
    waitFor("draw");
    run(0.5);
    // Nothing is picked yet, so this gives a hint and changes nothing. Only a thing drawn and then
    // picked can be broken into shards.
    tapOn("convert");
    EXPECT_EQ(toast(), uiText("ALTAR_PICK"));
    tapOn("raise");
    run(0.5);
    tapTwice("draw");
    waitFor("thing");
    run(0.5);
    look("altar");
    tapOn("thing");
    waitFor("picked");
    tapOn("break");
    waitUntil([this] { return textOf("shards") != "0"; }, "shards");
    tapOn("exchange");
    waitFor("goods");
    run(0.5);
    look("altar-goods");
    // The goods lie over the altar, so it takes two closes to get back to the stairs.
    tapOn("Button_close");
    run(0.5);
    tapOn("Button_close");
    run(0.5);
    tapOn("shop");
    waitFor("go");
    run(0.5);
    look("stairs-shop");
    tapOn("Button_close");
    run(0.5);
    tapOn("season");
    waitFor("videos");
    run(0.5);
    look("stairs-season");
}

TEST_F(OnTheStairs, FightsComeBackByThemselves) {
    createRole();
    me().setProperties({{property_index::LV, 60}, {property_index::VIPLV, 2}});
    enterGame();
    mgr::ViewMgr().showView(view::CROSS_WAR_MAIN);
    waitFor("5");
    // The most that can come back at VIP level 2. The loop counts up to this number and one
    // interval beyond it.
    const std::int64_t most = vipLimit(2, duel_ladder::fightsBack);
    // With every such question refused, the client has to count the fights back by its own clock.
    server.trouble.refuse[DuelLadderAsk::id] = status::somethingFailed;  // nobody tells him
    for (std::int64_t held = 5; held <= most; ++held) {
        EXPECT_EQ(textOf("fights"), toText(held));
        run(1);
        // The time until the next fight is shown only while one is still to come. At the limit it
        // is gone, and the last interval of the loop adds nothing.
        EXPECT_EQ(sees("next"), held < most);
        engine().setWallTime(engine().wallTime() + constant("cross_time_back").integer());
        run(2);
    }
    EXPECT_EQ(textOf("fights"), toText(most));
}

TEST_F(OnTheStairs, WhoHurriesBeginsTheNextSeries) {
    createRole();
    me().setProperty(property_index::LV, 60);
    enterGame();
    // Twenty fights on top of the usual five, which is why the page shows 25.
    me().setProperty(property_index::READND_CROSS_COUNT, 20);
    mgr::ViewMgr().showView(view::CROSS_WAR_MAIN);
    waitFor("25");
    run(1);
    // A mark counts as fought once it has a picture of the result.
    const auto isFought = [this](const char* pip) { return the(pip).find<Image>("result")->picture() != nullptr; };
    // Six fights, from 24 down to 19, without waiting in between. Five make a series, so the sixth
    // fills the first mark of the next one and leaves the second empty.
    for (int left = 24; left >= 19; --left) {
        tapOn("fight");
        waitUntil([&] { return textOf("fights") == toText(left); }, "a fight");
    }
    EXPECT_TRUE(isFought("pip_1"));
    EXPECT_FALSE(isFought("pip_2"));
    run(3);
    // Whatever clears the marks of the finished series later must not wipe the mark already set in
    // the new one.
    EXPECT_TRUE(isFought("pip_1")) << "the first series is over, the second one goes on";
}

}  // namespace
