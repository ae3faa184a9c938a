// The hunt for the rebel army, from the road and from the camp.
#include "message/rules/rebels.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/cache/rebels_cache.hpp"
#include "game/common/reveals.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/arena.hpp"
#include "server/campaign.hpp"
#include "support/play.hpp"

namespace {

class Hunt : public Play {
protected:
    Hunt() {
        enterGame();
        server.player("ann").reachLevel(30);
        winUpTo(server.player("ann"), 200305);
        enterGame();
    }
    // Returns only when the client's cache holds the find, so callers may dereference getMyData()
    // right after it.
    void findOne() {
        mgr::NetMgr().testCommand("rebel");
        waitUntil([] { return cache::XiangFu().getMyData() != nullptr; }, "a find");
    }
    void openMap() {
        tapOn("Button_page_3");
        waitFor("stage_1");
        listen();
    }
};

TEST_F(Hunt, LeadsFromTheRoadToAFightAndBack) {
    openMap();
    EXPECT_FALSE(sees("Button_rebel"));
    findOne();
    waitFor("Button_rebel");
    look("rebel-road");
    // The first call after a find brings up the question with COPY_30. The same call further down
    // must bring up nothing, because one find may interrupt the player a single time.
    G_FindEl();
    waitFor(uiText("COPY_30"));
    run(2);
    look("rebel-found");
    tapOn(uiText("COPY_30"));
    waitFor("XiangFuTips");
    run(1);
    look("rebel-boss");
    EXPECT_EQ(textOf("attacks"), "10/10");
    G_FindEl();
    EXPECT_FALSE(sees(uiText("COPY_30"))) << "once for each find";

    tapOn("Button_plain");
    watchBattle();
    waitFor("CopyView");
    waitFor(uiText("COPY_47"));
    look("rebel-share");
    tapOn(uiText("SURE"));
    waitUntil([] { return cache::XiangFu().getMyData()->share == 1; }, "the call");
    EXPECT_LT(cache::XiangFu().getMyData()->curHp, cache::XiangFu().getMyData()->maxHp);

    // It slips away before the player's eyes.
    RebelBoss gone = *cache::XiangFu().getMyData();
    // The copy keeps everything but the escape time. A value of 1 lies far in the past, so putting
    // the copy back into the cache has to remove the button from the map that is already open.
    gone.escapeTime = 1;
    cache::XiangFu().setFightBoss(gone);
    run(1.5);
    EXPECT_FALSE(sees("Button_rebel"));
}

TEST_F(Hunt, TheCampKnowsOfAllOfThem) {
    openMap();
    tapOn("Button_rebels");
    waitFor("XiangFuMain");
    // Cell 2 exists once at least three rows are there, so this waits for bosses beyond the
    // player's own. Later steps rely on row 0 having a successor.
    waitUntil([this] { return the<TableView>("bosses").cell(2) != nullptr; }, "the calls of the neighbours");
    run(1);
    look("rebel-camp");
    auto& bosses = the<TableView>("bosses");
    RebelBoss fleeing = cache::XiangFu().getData().bossList.at(0);
    // Two seconds ahead of the server's time leaves room to note the first finder's name. When the
    // time is up the row goes, and the next boss moves into cell 0.
    fleeing.escapeTime = cache::Player().getSeverTime() + 2;
    cache::XiangFu().setFightBoss(fleeing);
    // Looks the label up anew at each call, since the table may refill or replace its first cell
    // when the boss flees.
    const auto first = [&] { return bosses.cell(0)->find<Label>("finder")->text(); };
    const std::string finder = first();
    waitUntil([&] { return first() != finder; }, "him to flee");
    engine().tap(bosses.cell(0)->find("fight")->worldBox().centre());
    waitFor("XiangFuTips");
    tapOn("Button_mighty");
    watchBattle();
    waitFor("XiangFuMain");
    // The mighty attack costs two attempts: the count starts at 10/10 and must read 8/10 after one
    // fight.
    waitFor("8/10");
    tapOn("Button_refill");
    waitFor("BuyComView_Fuck");
}

TEST_F(Hunt, TheBestOfTheDayAreKnown) {
    // Items that stand in a team slot are raised to 50 million attack and health, so that the
    // single plain attack below is sure to leave a score and open a chest.
    for (PackItem& item : server.player("ann").state<Pack>().items)
        if (item.property(item_property::TEAM_SLOT))
            item.propertys[property_index::ATK] = item.propertys[property_index::MAX_HP] = 50'000'000;
    findOne();
    openMap();
    tapOn("Button_rebels");
    waitFor("XiangFuMain");
    waitUntil([this] { return the<TableView>("bosses").cell(0) != nullptr; }, "his own");
    run(1);
    engine().tap(the<TableView>("bosses").cell(0)->find("fight")->worldBox().centre());
    tapOn("Button_plain");
    watchBattle();
    // The label is looked for first, because its text can be read only after the page has come
    // back from the battle.
    waitUntil([this] { return sees("score") && textOf("score") != "0"; }, "the score");
    run(1);
    look("rebel-score");
    const std::int64_t diamonds = server.player("ann").money(money::diamonds);
    tapOn("chest_1");
    tapOn(uiText("HSUI_DESC1"));
    waitUntil([&] { return server.player("ann").money(money::diamonds) > diamonds; }, "the chest");
    run(0.5);
    look("rebel-chest");
    tapOn("Button_sure");
    run(0.5);
    tapOn("ranks");
    waitFor("XiangFuRank");
    waitFor("ann");
    run(1);
    look("rebel-ranks");
    tapOn("look");
    waitUntil([] { return isOpen(view::ATHLETICS_COMPARE); }, "both line-ups");
}

}  // namespace
