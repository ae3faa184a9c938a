// The games of chance, played to their ends by touch.
#include "game/screens/pack.hpp"
#include "message/lucky_star.hpp"
#include "message/money_tree.hpp"
#include "server/bag.hpp"
#include "support/activity_pages.hpp"

namespace {

class GamesOfChance : public ActivityPages {
protected:
    void enterAs(std::int64_t level, std::int64_t diamonds) {
        createRole();
        ann().reachLevel(level);
        ann().pay(money::diamonds, ann().money(money::diamonds));
        ann().earn(money::diamonds, diamonds);
        enterGame();
    }
    void fillBag() {
        while (hasRoom(ann())) ann().give(112023001, 1);
        run(0.5);
    }
    void takeGifts() {
        waitUntil([] { return isOpen(view::PACKGETITEM); }, "what was won");
        run(1);
        tapOn("Button_sure");
        run(0.5);
    }
};

TEST_F(GamesOfChance, TheMoneyTreeIsShakenWhileItCostsLittle) {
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
    run(5);
    tapOn("shake");
    waitFor(uiText("NO_ENOUGH_ZS"));
    EXPECT_EQ(textOf("left"), "388/400");
}

TEST_F(GamesOfChance, TheStarStopsWhereTheServerSays) {
    enterAs(30, 2200);
    openOn(1, 1032, view::LUCKY_STAR_VIEW);
    tapOn("tab_2");
    run(0.5);
    look("page_1032_ring");
    const auto diamonds = [this] { return ann().money(money::diamonds); };
    fillBag();
    tapOn("draw_1");
    run(0.5);
    EXPECT_FALSE(isOpen(view::PACKGETITEM)) << "there is no room, whatever comes";
    while (!hasRoom(ann(), 20)) ann().take(112023001, 1);
    run(0.5);
    mgr::ViewMgr().closeOpen({view::TIPS});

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

    tapOn("chest_1");
    waitFor("Button_get");
    run(0.5);
    look("page_1032_chest");
    tapTwice("Button_get");
    takeGifts();
    EXPECT_EQ(ann().held(221023060), 1);
}

TEST_F(GamesOfChance, TheLuckiestStandOnSteps) {
    enterAs(30, 12'000);
    openOn(3, 1032, view::LUCKY_STAR_VIEW);
    tapOn("tab_3");
    run(1);
    look("page_1032_ranks");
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
    engine().setWallTime(engine().wallTime() + static_cast<double>(aDay));
    run(3);
    look("page_1032_over");
    tapOn("tab_2");
    tapOn("draw_1");
    EXPECT_EQ(toast(), uiText("ACTIVE_LUCK_STAR_22"));
}

}  // namespace
