// The way to the world boss and back.
#include "message/rules/world_boss.hpp"
#include "game/cache/world_boss_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/manager/scene.hpp"
#include "game/screens/main.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/world_boss.hpp"
#include "platform/scrolling.hpp"
#include "support/play.hpp"

namespace {

// Opens the boss page directly for a player of level 33. The level is raised on the server between
// two entries, so the client has entered anew after the change.
class AtTheWorldBoss : public Play {
protected:
    void SetUp() override {
        enterGame();
        server.player("ann").reachLevel(33);
        enterGame();
        goTo(view::BOSS_MAIN);
        waitFor("BossMainView");
        run(1);
    }
};

// Uses up the ten strikes in order: one battle leaves 9, the sweep takes those 9, and at 0 a tap
// on fight opens the purchase instead of a battle. Each part needs the state that the part before
// it left.
TEST_F(Play, StrikesAtTheWorldBoss) {
    enterGame();
    server.player("ann").reachLevel(33);
    enterGame();
    mgr::SceneMgr().getMainScene()->changePageView(5);
    waitFor("FubenView");
    mgr::ViewMgr().get(view::FUNBENVIEW)->setData(NextStep{11});
    waitFor("BossMainView");
    run(1);
    look("boss-town");
    EXPECT_EQ(textOf("attacks"), "10/10");

    tapOn("fight");
    watchBattle();
    waitFor("BossMainView");
    waitFor("9/10");
    EXPECT_GT(cache::Boss().getData().hurt, 0);
    tapOn("all");
    waitFor(uiText("COPY_SWEEP", {9}));
    run(2);
    look("boss-all");
    tapOn("sure");
    waitFor("0/10");
    look("boss-tired");
    server.player("ann").earn(money::honour, 50'000);
    tapOn("shop");
    waitFor("BossShopView");
    run(1);
    look("boss-shop");
    EXPECT_TRUE(sees("影子线团残片·一")) << "what his fighters wait for comes first";
    auto& offers = the<TableView>("offers");
    // The button is looked up inside the first cell, so the tap buys the first offer.
    engine().tap(offers.cell(0)->find("buy")->worldBox().centre());
    waitFor("PluralItemTipsView");
    run(0.5);
    look("boss-shop-buy");
    tapOn(uiText("ATHLET_DESC20"));
    // Waits for the server's count of the goods, not for what the page shows.
    waitUntil([this] { return server.player("ann").held(810105031) > 0; }, "the goods");
    run(0.5);
    tapOn("Button_close");
    run(0.5);

    tapOn("fight");
    waitFor("BuyComView");
    run(1);
    look("boss-buy");
    tapOn("Button_close");
    run(0.5);
    tapOn("Button_close");
    run(0.5);
    EXPECT_TRUE(sees("FubenView"));
}

// The page asks after the boss now and then, and that answer may come while the battle is still being prepared.
TEST_F(AtTheWorldBoss, AnImpatientFingerStrikesOnce) {
    run(8);
    // Measured once beforehand, since the taps go on while the scene changes and the button may be
    // gone.
    const Point fight = the("fight").worldBox().centre();
    while (mgr::SceneMgr().checkCurScene() != scene::FIGHT) {
        engine().tap(fight);
        run(0.1);
    }
    watchBattle();
    waitFor("9/10");
}

TEST_F(AtTheWorldBoss, ALostRoundLeavesNoEmptyResults) {
    // The results open on the tap itself, before any answer. The strikes are spent even so, hence
    // 0/10 afterwards.
    loseAnswer([this] {
        tapOn("all");
        EXPECT_TRUE(isOpen(view::BOSS_ONEKEY));
    });
    waitFor("0/10");
    EXPECT_FALSE(isOpen(view::BOSS_ONEKEY));
}

TEST_F(AtTheWorldBoss, NothingIsSaidOfWhatNobodyAsked) {
    server.trouble.refuse[BossStateAsk::id] = status::somethingFailed;
    server.pushToAll(PropertyPush{{{property_index::BOSS_CHANGED, 1}}});  // then it asks at once, later by its clock
    // Looks after each half second, 12 seconds in all, so that a brief message is not overlooked.
    for (int halves = 0; halves < 24; ++halves) {
        run(0.5);
        ASSERT_EQ(toast(), "");
    }
}

}  // namespace
