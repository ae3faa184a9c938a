// The way to the world boss and back.
#include "message/rules/world_boss.hpp"
#include "game/cache/boss_cache.hpp"
#include "game/manager/scene.hpp"
#include "game/screens/shared.hpp"
#include "support/play.hpp"

namespace {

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

}  // namespace
