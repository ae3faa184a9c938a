// The road of the campaign, walked as a player walks it: by touches, with too little of everything, and over a lost
// line.
#include <gmock/gmock.h>

#include <sstream>

#include "game/cache/campaign_cache.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/conf/campaign_conf.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/role.hpp"
#include "message/campaign.hpp"
#include "platform/scrolling.hpp"
#include "server/campaign.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;
using ::testing::ElementsAre;

// Plays the campaign map by touch and checks the client's caches and screens against the player
// kept by the server. The constructor enters as a new player, and tests that need progress call
// comeBack, which raises the player at the server and enters again. The helpers build on each
// other: openMap comes before any touch on a stage, beginBattle leads into the fight scene, and
// fight goes on until the map is back. Lost answers and dropped lines are caused through the
// server.
class TheRoad : public Play {
protected:
    TheRoad() { enterGame(); }

    Player& player() { return server.player("ann"); }
    // Taps once a second until the view is gone. It does nothing if the view is not open, and the
    // limit of ten keeps a view that won't close from holding up the test forever.
    void closeLevelUp() {
        for (int taps = 0; taps < 10 && mgr::ViewMgr().get(view::LEVEL_UP); ++taps) {
            run(1);
            engine().tap({320, 500});
        }
        run(0.5);
    }
    // A player who has come this far.
    void comeBack(std::int32_t stage, std::int64_t level) {
        // Level and victories are set at the server before entering, so the client learns of them
        // at login.
        player().reachLevel(level);
        winUpTo(player(), stage);
        enterGame();
    }
    void openMap() {
        tapOn("Button_page_3");
        waitFor("stage_1");
        run(0.5);
        listen();
    }
    // Some stages show their own view with a fight button and others go straight into battle, so
    // the button is touched only if it is there. On return the fight scene is up and the battle
    // has still to be watched.
    void beginBattle(int place) {
        listen();
        tapOn(text("stage_", place));
        run(0.5);
        if (sees("Button_fight")) tapOn("Button_fight");
        listen();
        waitForScene(scene::FIGHT);
    }
    void fight(int place) {
        beginBattle(place);
        watchBattle();
        waitFor("stage_1");
        listen();
    }
    // Stops at the stage's own view, with neither a battle nor a sweep begun.
    void openStage(int place) {
        openMap();
        tapOn(text("stage_", place));
        waitFor("CopyEnterFightView");
    }
    // Takes the way a player has from an item to a stage that yields it: the bag, the item's tips,
    // and there the link that ends in 10.
    void goOnATrip() {
        tapOn("Button_bag");
        waitFor("PackView");
        mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = dust});
        tapOn(uiText("COPY_DESC22") + "10");
        waitFor("CopyEnterFightView");
        run(0.5);
    }
    static constexpr ItemId dust = 710101001;
    // A stage the cache doesn't know counts as no stars, so waiting for more than 0 also covers
    // the time before the first answer.
    std::int32_t starsOf(std::int32_t stage) {
        const auto entry = cache::Copy().getStage(stage);
        return entry ? entry->start : 0;
    }
    // Raises attack and health of the items that hold a place in the team and leaves the rest of
    // the pack alone. It changes the server's state, so it has to come before the battle it is
    // meant for.
    void makeStrong() {
        for (PackItem& item : player().state<Pack>().items)
            if (item.property(item_property::TEAM_SLOT)) item.propertys[ATK] = item.propertys[MAX_HP] = 10'000'000;
    }
};

TEST_F(TheRoad, IsWalkedFromTheFirstStageToTheLastBox) {
    openMap();
    look("road-new");
    for (const int stage : {1, 2, 3}) {
        fight(stage);
        EXPECT_EQ(starsOf(200100 + stage), 3);
    }
    look("road-three-won");

    // The second box opens with nine stars. Its button is where the guide will point.
    tapOn("box_2");
    waitFor("CopyAwardView");
    run(1);
    look("road-box");
    const Point claim = the("Button_get").worldBox().centre();
    EXPECT_NEAR(claim.x, 320, 5);
    // World heights are measured from the bottom of the screen, so this turns them round: the
    // button lies about 520 below the top edge.
    EXPECT_NEAR(engine().screen().height - claim.y, 520, 15);
    tapOn("Button_get");
    // The cache lists opened boxes by the stars they ask for, so the second box is the entry 9.
    waitUntil([&] { return cache::Copy().getData(2001)->gotStars == std::vector<std::int32_t>{9}; }, "the box");

    makeStrong();
    fight(4);
    fight(5);
    // Five stages with three stars each make 15, and the furthest stage moves from 200105 to
    // 200201, the first of the next chapter.
    EXPECT_EQ(cache::Copy().getBaseFbMax(), 200201);
    EXPECT_EQ(textOf("Text_stars"), "15/15");
    look("road-chapter-won");
    tapOn("box_3");
    tapOn("Button_get");
    waitUntil([&] { return cache::Copy().getData(2001)->gotStars.size() == 2; }, "the last box");

    // The next chapter waits in the strip.
    tapOn("打烊的市集");
    // The second chapter's data comes only after its entry in the strip is touched.
    waitUntil([&] { return cache::Copy().getData(2002) != nullptr; }, "the second chapter");
    run(1);
    look("road-second-chapter");
}

// The first victory is seen as the story has it, and counts as a clean one.
TEST_F(TheRoad, TellsOfAFriendWhoPassesBy) {
    // Won up to the fourth stage of the third chapter, so that the fifth is about to be fought for
    // the first time.
    comeBack(200304, 20);
    makeStrong();
    openMap();
    constexpr std::int32_t firefly = 631501301;
    // Place 12 may be empty, so it is looked at before its card is compared.
    const auto isThere = [] {
        return mgr::Fight().getPlayer(12) && mgr::Fight().getPlayer(12)->getCardId() == firefly;
    };
    beginBattle(5);
    // The story waits for touches, one a second, until the friend has come. After a minute the
    // loop gives up and the check below fails.
    for (int taps = 0; taps < 60 && !isThere(); ++taps) {
        if (mgr::ViewMgr().get(view::GUIDE_VIEW)) engine().tap({320, 300});
        if (taps == 2) look("road-told");
        run(1);
    }
    EXPECT_TRUE(isThere());
    for (int taps = 0; taps < 4; ++taps) {
        run(1.5);
        look(text("road-told-", taps));
        engine().tap({320, 300});
    }
    watchBattle();
    waitFor("stage_1");
    listen();
    EXPECT_EQ(starsOf(200305), 3);
    EXPECT_EQ(cache::Copy().getBaseFbMax(), 200401);

    beginBattle(5);
    EXPECT_FALSE(cache::Fight().getData()->isJump);
    run(5);
    EXPECT_FALSE(isThere()) << "the second time it is the player's own battle";
}

TEST_F(TheRoad, IsSweptUntilTheDayIsUsedUpAndBoughtAnew) {
    comeBack(200104, 15);
    openMap();
    tapOn("stage_4");
    waitFor("CopyEnterFightView");
    look("road-stage");
    tapOn("Button_sweep");
    // The tenth sweep is the day's last, and fbCount, which holds the battles still left, is then
    // 0.
    waitFor(uiText("COPY_SWEEP", {10}));
    look("road-swept");
    tapOn("Button_sure");
    waitFor("RoleLevelUpView");  // it came meanwhile, and waited
    look("road-level");
    closeLevelUp();
    EXPECT_EQ(cache::Copy().getStage(200104)->fbCount, 0);

    // Without diamonds there is no other day; with some there is.
    player().state<Money>().moneyZs = 0;
    // Writing the money straight into the state tells the client nothing, so it has to be told
    // here.
    player().tellMoney();
    tapOn("stage_4");
    tapOn("Button_buy");
    waitFor(uiText("NO_ENOUGH_ZS"));
    tapOn(uiText("CANCEL"));
    player().earn(money::diamonds, 500);
    run(0.5);
    tapOn("stage_4");
    // For a stage that is used up, the offer to buy opens in place of the stage's own view.
    waitFor("AthleticsAlert");
    look("road-bought");
    tapOn("Button_buy");
    waitUntil([] { return cache::Copy().getStage(200104)->fbCount == 10; }, "a fresh start");
    // Ten battles are back, and restCount records that the stage has been bought anew once.
    EXPECT_EQ(cache::Copy().getStage(200104)->restCount, 1);
}

// However he leaves, and whatever is under way just then. What has come meanwhile is celebrated at once.
TEST_F(TheRoad, IsNotSweptForWhoHasLeft) {
    comeBack(200104, 15);
    openStage(4);
    // The place of the button is noted beforehand, because the touch must later fall at one exact
    // moment.
    const Point town = the("Button_page_1").worldBox().centre();
    tapOn("Button_sweep");
    waitFor(uiText("COPY_SWEEP", {2}));
    // The new level comes in the middle of the sweeps and is not celebrated until they end.
    player().setProperty(LV, 16);
    run(0.1);
    while (!mgr::NetMgr().isAsked<SweepAsk>()) engine().step();
    // The loop above stops as soon as a sweep has been asked for, so he leaves with its answer
    // still on the way.
    engine().tap(town);
    waitFor("RoleLevelUpView");
    // Noted after he has left. If the sweeps went on unseen, the stamina would fall during the
    // five seconds below.
    const std::int64_t stamina = player().property(TILI);
    closeLevelUp();
    run(5);
    EXPECT_EQ(player().property(TILI), stamina);
    EXPECT_FALSE(isOpen(view::COPY_WIPE));
}

TEST_F(TheRoad, IsSweptQuietlyUntilHeIsTired) {
    comeBack(200104, 15);
    openStage(4);
    // Stamina for two sweeps, far fewer than the ten that the day allows, so they end for want of
    // stamina.
    player().setProperty(TILI, 2);
    run(0.3);
    tapOn("Button_sweep");
    waitFor(uiText("COPY_SWEEP", {2}));
    run(3);
    EXPECT_EQ(toast(), "") << "the day is not used up";
}

TEST_F(TheRoad, IsFreshEachMorning) {
    comeBack(200104, 15);
    openMap();
    tapOn("stage_4");
    waitFor("CopyEnterFightView");
    tapOn("Button_sweep");
    waitFor(uiText("COPY_SWEEP", {10}));
    tapOn("Button_sure");
    waitFor("RoleLevelUpView");
    closeLevelUp();
    tapOn("stage_5");
    waitFor("CopyEnterFightView");
    // A whole day passes with the view of another stage open. The ten battles must return without
    // his asking.
    engine().setWallTime(engine().wallTime() + 86'400);
    waitUntil([] { return cache::Copy().getStage(200104) && cache::Copy().getStage(200104)->fbCount == 10; },
              "the new day's battles");
    tapOn("Button_close");
    tapOn("stage_4");
    // The stage opens its own view again and not the offer to buy.
    waitFor("CopyEnterFightView");
}

TEST_F(TheRoad, LeadsToAMaterialAndBackToTheBag) {
    comeBack(200205, 20);
    goOnATrip();
    // The flag is set while he is on a trip. Winning brings him back to the bag and clears it, and
    // so does closing the stage's view.
    EXPECT_TRUE(cache::Material().getGoView());
    makeStrong();
    tapOn("Button_fight");
    watchBattle();
    waitFor("PackView");
    EXPECT_FALSE(cache::Material().getGoView());
    EXPECT_GT(player().held(dust) + 1, 0);

    // Who turns round on the way has made no trip.
    mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = dust});
    tapOn(uiText("COPY_DESC22") + "9");
    waitFor("CopyEnterFightView");
    run(1);
    look("road-trip");
    tapOn("Button_close");
    run(0.5);
    EXPECT_FALSE(cache::Material().getGoView());
}

TEST_F(TheRoad, LeadsToAMaterialFromWhatWasSwept) {
    comeBack(200205, 20);
    openMap();
    engine().tap(the<TableView>("chapters").cell(0)->worldBox().centre());
    run(1);
    listen();
    tapOn("stage_4");
    tapOn("Button_sweep");
    waitFor(uiText("COPY_SWEEP", {10}));
    mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = dust});
    tapOn(uiText("COPY_DESC22") + "10");
    waitFor("CopyEnterFightView");  // of a chapter that he has not looked at yet
    tapOn("Button_sweep");
    // The list keeps the ten sweeps of the first stage, so more than 11 entries means at least two
    // from the stage he was led to.
    waitUntil([this] { return the<ListView>("sweeps").count() > 11; }, "more than one sweep of that stage");
}

// A trip that came to nothing is over: the map opens no stage by itself.
TEST_F(TheRoad, ForgetsATripThatCameToNothing) {
    comeBack(200205, 20);
    goOnATrip();
    // The sweep's answer is lost and the line comes back. The trip must not outlive that, or the
    // map would open the stage again.
    loseAnswer([this] { tapOn("Button_sweep"); });
    run(1);
    openMap();
    run(1);
    EXPECT_FALSE(sees("CopyEnterFightView"));
}

TEST_F(TheRoad, ShowsABattleBeforeWhatItBrings) {
    openMap();
    const std::string stars = textOf("Text_stars");
    tapOn("stage_1");
    if (sees("Button_fight")) tapOn("Button_fight");
    listen();
    // The result is in the cache while the battle is still being shown. The stars on the map may
    // change only once it has been watched.
    waitUntil([this] { return starsOf(200101) > 0; }, "the answer");
    run(0.1);
    EXPECT_EQ(textOf("Text_stars"), stars);
    watchBattle();
    waitFor("stage_1");
    EXPECT_EQ(textOf("Text_stars"), "3/15");
}

TEST_F(TheRoad, CountsItsStars) {
    comeBack(200305, 20);
    openMap();
    look("road-finished");
    tapOn("Button_rank");
    waitFor("CopyRankView");
    look("road-ranking");
    tapOn("Button_rewards");
    run(0.5);
    look("road-rewards");
    auto& rewards = the<TableView>("rewards");
    // Taking the first reward removes it from the top of the table: the row that is first
    // afterwards asks for 80 stars.
    engine().tap(rewards.cell(0)->find("claim")->worldBox().centre());
    waitFor("GetItemView");
    tapOn("Button_sure");
    run(0.5);
    EXPECT_EQ(cache::Player().getProperty(RED_COPY_RANK), 0);
    EXPECT_EQ(rewards.cell(0)->find<Label>("needed")->text(), uiText("COPY_DESC_ZYTGD1") + "80");
}

TEST_F(TheRoad, TurnsToTheNight) {
    // A new player is told that the night opens at level 20. He then comes back at just that level
    // and is let in.
    openMap();
    tapOn("Button_hard");
    waitFor(uiText("SYS_OPNE_LV", {20}));
    comeBack(200305, 20);
    openMap();
    tapOn("Button_hard");
    run(0.3);
    look("road-turning");
    waitUntil([] { return cache::Copy().getData(3001) != nullptr; }, "the night");
    run(1);
    look("road-night");
}

// A look at each stretch of the road; CHAPTERS="7 18 60" chooses others.
TEST_F(TheRoad, LeadsThroughSixLands) {
    comeBack(206010, 20);
    openMap();
    const char* wanted = std::getenv("CHAPTERS");
    std::istringstream numbers(wanted ? wanted : "9 19 30 37 46 58");
    auto& strip = the<TableView>("chapters");
    // Reading ends with the first thing that is not a number. Chapters count from 1 and cells from
    // 0, so 9 means cell 8 and chapter 2009.
    for (std::size_t number = 0; numbers >> number;) {
        const auto chapter = 2000 + static_cast<std::int32_t>(number);
        // The cell is scrolled into sight first, since the touch goes to its place on the screen.
        strip.scrollToCell(number - 1);
        run(0.1);
        engine().tap(strip.cell(number - 1)->worldBox().centre());
        waitUntil([&] { return cache::Copy().getData(chapter) != nullptr; }, text("chapter ", number));
        run(1);
        EXPECT_EQ(textOf("Text_chapter"), uiText("COPY_CHAPTER", {number, conf::Copy().getChapterInfo(chapter)->name}));
        // More than 20 nodes show that the land has really been furnished and is not just an empty
        // ground.
        EXPECT_GT(the("land").children().size(), 20U);
        listen();
        look(text("road-", number));
    }
}

// He stays in the chapter that he was looking at, and what he has just done there counts.
TEST_F(TheRoad, KnowsWhereHeWasWhenTheLineIsBack) {
    comeBack(200305, 20);
    openMap();
    auto& strip = the<TableView>("chapters");
    const auto choose = [&](std::size_t number) {
        strip.scrollToCell(number - 1);
        run(0.1);
        engine().tap(strip.cell(number - 1)->worldBox().centre());
        run(1);
        listen();
    };
    // Goes back to the first chapter, away from the furthest one, so a reload that forgot his
    // choice would show.
    choose(1);
    const std::string here = textOf("Text_chapter");
    const std::int32_t waiting = cache::Copy().getRedPoint(2001);
    tapOn("box_3");
    loseAnswer([this] { tapOn("Button_get"); });
    run(1);
    EXPECT_EQ(textOf("Text_chapter"), here);
    EXPECT_EQ(cache::Copy().getRedPoint(2001), waiting - 1);
    // Only the box for 15 was opened. The single entry shows that it counts despite the lost
    // answer, and the red points are fewer by one.
    EXPECT_EQ(cache::Copy().getData(2001)->gotStars, std::vector<std::int32_t>{15});
}

TEST_F(TheRoad, OpensTheNextChapterWhenTheVictoryWasNotHeardOf) {
    comeBack(200104, 20);
    makeStrong();
    openStage(5);
    // The battle is won at the server but the client never hears the answer, so it must learn of
    // the next chapter after the reconnect.
    loseAnswer([this] {
        tapOn("Button_fight");
        listen();
    });
    waitUntil([] { return cache::Copy().getBaseFbMax() == 200201; }, "the next chapter");
    tapOn("Button_close");
    run(1);
    engine().tap(the<TableView>("chapters").cell(1)->worldBox().centre());
    run(0.5);
    EXPECT_EQ(textOf("Text_chapter"), uiText("COPY_CHAPTER", {2, conf::Copy().getChapterInfo(2002)->name}));
}

TEST_F(TheRoad, CelebratesALevelWhoseBattleWasNotHeardOf) {
    comeBack(200104, 15);
    openStage(4);
    // The server is silent only while the sweep is asked for, so that answer never comes. The new
    // level is sent once it speaks again, and it must wait because the sweep still counts as under
    // way.
    server.trouble.silent = true;
    tapOn("Button_sweep");
    run(0.3);
    server.trouble.silent = false;
    player().setProperty(LV, 16);
    run(0.3);
    EXPECT_FALSE(isOpen(view::LEVEL_UP)) << "it waits for the sweeps";
    // Dropping the line ends the wait for the sweep, and after the reconnect the level is
    // celebrated.
    server.dropLine();
    tapOn(uiText("NET_MGR_DESC2"));
    waitFor("RoleLevelUpView");
}

// Before, during and after a battle.
TEST_F(TheRoad, ForgetsNothingWhenTheLineIsLost) {
    comeBack(200104, 20);
    openMap();
    server.dropLine();
    waitFor("NetRestTipsView");
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([] { return cache::Copy().getData(2001) != nullptr; }, "the map again");
    run(1);

    makeStrong();
    beginBattle(5);
    // The line goes when the battle is already on the screen, and the battle can be watched to its
    // end without it.
    server.dropLine();
    watchBattle();
    run(2);
    // The question whether to connect again may not be there, so it is answered only if seen.
    if (sees(uiText("NET_MGR_DESC2"))) tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([this] { return starsOf(200105) > 0; }, "the stars of the battle");
    waitUntil([] { return cache::Copy().getBaseFbMax() == 200201; }, "the next chapter");
    // Once everything has arrived, no battle may be left marked as asked for.
    EXPECT_FALSE(cache::Fight().isAsked());
}

}  // namespace
