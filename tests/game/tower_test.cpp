// The tower, from its ground to its elite bosses.
#include <gmock/gmock.h>

#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/title_cache.hpp"
#include "game/cache/tower_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/debug.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/role.hpp"
#include "game/screens/tower.hpp"
#include "platform/calendar.hpp"
#include "server/tower.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;

// Every test begins with a player of level 40 whose card wins its battles. run_() is the climb as
// the server keeps it and cache::Tower() what the client knows of it; many tests write the first
// before openTower() and so begin in the middle of a climb.
class Tower : public Play {
protected:
    void SetUp() override {
        enterGame("晚风");
        me().setProperties({{LV, 40}});
        // The new level brings up a view of its own. It is waited for and closed here, or it could
        // come up over the tower later.
        waitUntil([] { return mgr::ViewMgr().get(view::LEVEL_UP) != nullptr; });
        mgr::ViewMgr().closeView(view::LEVEL_UP);
        run(1);  // what he wears is reckoned anew
        become(1'000'000);
    }
    Player& me() { return server.player("晚风", 1); }
    TowerRun& run_() { return towerOf(me()); }

    void become(std::int64_t strength) {
        constexpr ItemId card = 231006001;
        // May be called again to change the strength: the card is given once, and its properties
        // are replaced as a whole.
        if (me().held(card) == 0) me().give(card, 1);
        PackItem& item = *std::ranges::find(me().state<Pack>().items, card, &PackItem::mId);
        item.propertys = {{LV, 60},          {ATK, strength}, {DEF, strength}, {MAX_HP, 100 * strength},
                          {POWER, strength}, {308, 4},        {309, 5}};
        me().changed(item);
    }
    void openTower() {
        goTo(view::CLIMB_TOWER);
        waitFor("ClimbTowerView");
        run(0.6);
    }
    void watch(bool won) {
        // The battle has to have its fighters before it can be skipped.
        waitUntil([] { return mgr::Fight().getPlayer(11) != nullptr; }, "the battle");
        mgr::Fight().jumpFight();
        waitFor(uiText("LEVEL_UP_GO_ON"));
        // The outcome only names the picture and is not checked here; the tests look at the floor,
        // the stars or the lives afterwards.
        look(won ? "tower-won" : "tower-lost");
        engine().tap({screenSize.width / 2, 20});
        waitFor("ClimbTowerView");
        run(0.6);
    }
    // The next floor, on one of its three ways.
    void fight(int way, bool won = true) {
        // Three floors are on the screen at a time, so the place is counted within its group:
        // floor 4 stands at place 1, floor 6 at place 3.
        const int floor = cache::Tower().currentFloor(), place = (floor - 1) % 3 + 1;
        engine().tap(the(text("floor_", place)).find("guardian")->worldBox().centre());
        waitFor("ClimbTowerChange");
        run(0.5);
        if (floor == 1) look("tower-ways");
        engine().tap(the(text("way_", way)).find("challenge")->worldBox().centre());
        watch(won);
    }
    // The first ones show themselves.
    void buyTreasure() {
        waitFor("TowerTreasures");
        run(0.6);
        look("tower-treasures");
        const std::size_t before = run_().treasures.size();
        tapOn(uiText("BUY"));
        run(0.6);
        look("tower-treasure");
        tapOn("sure");
        // A treasure that is bought leaves the server's list, so a shorter list is the sign that
        // the purchase is done.
        waitUntil([&] { return run_().treasures.size() < before; }, "the purchase");
        run(1);
        tapOn("Button_sure");
        go("Button_close");
    }
    void goOnWithBlessings(std::initializer_list<int> places) {
        waitFor("TowerAdditionView");
        run(0.6);
        // With no places given nothing is chosen, and the button then leads to a question instead
        // of straight on.
        for (const int place : places) tapOn(text("offer_", place));
        look("tower-blessings");
        tapOn("Button_continue");
        run(0.3);
    }
    void go(std::string_view name) {
        // The pause lets a view that opens or closes come to rest before the next tap.
        tapOn(name);
        run(0.6);
    }
};

// The ways that he is offered are those of the floor that he has come to.
TEST_F(Tower, KnowsAfterALostLineWhichFloorWasWon) {
    openTower();
    engine().tap(the("floor_1").find("guardian")->worldBox().centre());
    waitFor("ClimbTowerChange");
    run(0.5);
    // The answer to the challenge is lost, so no battle is watched here. The server has counted
    // the victory all the same, and the client has to arrive at floor 2 by itself.
    loseAnswer([this] { engine().tap(the("way_3").find("challenge")->worldBox().centre()); });
    waitUntil([] { return cache::Tower().currentFloor() == 2; }, "the next floor");
    run(0.2);
    EXPECT_EQ(textOf("Text_title"), towerFloorName(2));
}

TEST_F(Tower, TenFloorsUp) {
    openTower();
    look("tower");
    me().earn(money::diamonds, 5000);
    for (int floor = 1; floor <= 10; ++floor) {
        fight(3);
        EXPECT_EQ(cache::Tower().currentFloor(), floor + 1);
        // Blessings are offered after each third floor, here after 3, 6 and 9; the treasures show
        // themselves after the fifth.
        if (floor % 3 == 0) goOnWithBlessings({1});
        if (floor == 5) buyTreasure();
    }
    // The third way is worth three stars, so ten floors make 30.
    EXPECT_EQ(run_().stars, 30);
    EXPECT_EQ(textOf("Text_stars"), "30");
    EXPECT_THAT(run_().blessings, testing::Not(testing::IsEmpty()));
    look("tower-climbed");
}

// The free reset of a new day is there, also when the day begins in the middle of a battle.
TEST_F(Tower, MidnightCanComeInTheMiddleOfABattle) {
    // One reset is already used today. The check below makes sure that the client knows it, or the
    // 0 at the end would prove nothing.
    run_().resets = 1;
    openTower();
    run(1);
    EXPECT_EQ(cache::Tower().state.resetCount, 1);
    engine().tap(the("floor_1").find("guardian")->worldBox().centre());
    waitFor("ClimbTowerChange");
    run(0.5);
    engine().tap(the("way_1").find("challenge")->worldBox().centre());
    waitForScene(scene::FIGHT);
    // One second past midnight, set only once the battle has begun, so that the new day arrives
    // while the tower is not the scene on show.
    engine().setWallTime(static_cast<double>(nextMidnight(GameServer::now()) + 1));
    run(2);
    watch(true);
    EXPECT_EQ(cache::Tower().state.resetCount, 0);
}

TEST_F(Tower, ADefeatCostsALifeAndBringsCourage) {
    openTower();
    // The same card with a strength of 1 and 100 points of life, so that even the easiest battle
    // here is lost.
    become(1);
    fight(1, false);
    EXPECT_EQ(cache::Tower().currentFloor(), 1);
    // This counts the lives that are gone, not those that are left: it goes up to 3 and a new
    // beginning sets it back to 0.
    EXPECT_EQ(run_().lives, 1);
    EXPECT_EQ(run_().stars, 0);
    EXPECT_EQ(cache::Tower().state.totalStar, 0) << "only a victory counts";
    goOnWithBlessings({});
    tapOn("cancel");  // he changes his mind: the same are offered again
    goOnWithBlessings({1});
    run(0.5);
    // The courage that the defeat brought is spent on this one blessing.
    EXPECT_EQ(run_().courage, 0);
    EXPECT_EQ(run_().blessings.size(), 1U);
    for (const int life : {2, 3}) {
        fight(1, false);
        EXPECT_EQ(run_().lives, life);
        // After the third defeat no blessings are offered. After the second he leaves without
        // choosing and this time confirms it.
        if (life < 3) {
            goOnWithBlessings({});
            tapOn("sure");
        }
    }
    engine().tap(the("floor_1").find("guardian")->worldBox().centre());
    waitFor("ClimbTowerChange");
    run(0.5);
    // All three lives are gone, so the challenge ends in a toast and no battle begins.
    engine().tap(the("way_1").find("challenge")->worldBox().centre());
    run(0.1);
    EXPECT_EQ(toast(), uiText("CLIMB_TIPS11"));
    go("Button_close");
    go("Button_reset");
    look("tower-reset");
    tapOn("sure");
    waitUntil([this] { return run_().lives == 0; }, "a new beginning");
    waitUntil([this] { return toast() == uiText("CLIMB_TIPS10"); }, "a word about it");
}

TEST_F(Tower, BlessingsCanBePaidWithDiamonds) {
    run_().courage = 50;
    // The offers belong to the third floor, which the next line marks as passed, so they are
    // waiting as soon as the tower opens.
    run_().offers = {"10102_150_0", "20105_400_1", "30127_600_2"};
    run_().passed = TowerFloor{3, 3}.id();
    // Brings him to exactly 100 diamonds, whatever he had before.
    me().earn(money::diamonds, 100 - me().money(money::diamonds));
    openTower();
    waitFor("TowerAdditionView");
    run(0.6);
    tapOn("offer_1");
    tapOn("offer_2");
    run(0.6);
    look("tower-pays");
    tapOn("sure");
    run(0.6);
    // This is what the choice costs in diamonds, not what he owns. Both blessings use up the 50
    // courage and ask for 80 diamonds on top; the second alone asks for 20.
    EXPECT_EQ(textOf("Text_diamonds"), "80");
    tapOn("offer_1");  // its courage pays for the other one
    EXPECT_EQ(textOf("Text_diamonds"), "20");
    EXPECT_EQ(textOf("Text_spent"), "50");
    tapOn("Button_continue");
    waitUntil([this] { return !run_().blessings.empty(); }, "the blessing");
    // Only "20105_400_1" was left chosen, and it is kept as 105 with 400.
    EXPECT_EQ(run_().blessings, (std::map<std::int32_t, std::int32_t>{{105, 400}}));
    // 100 less the 20 that were shown last.
    EXPECT_EQ(me().money(money::diamonds), 80);
}

TEST_F(Tower, RewardsAreTakenBeforeANewBeginning) {
    run_().passed = TowerFloor{4, 3}.id();
    run_().stars = 12;
    openTower();
    const std::int64_t before = me().money(money::blackStones);
    go("Button_reset");
    // He still has rewards for his 12 stars. The new beginning hands them over first and only then
    // sets the climb back.
    tapOn("sure");
    waitFor("GetItemView");
    run(1);
    EXPECT_GT(me().money(money::blackStones), before);
    tapOn("Button_sure");
    waitUntil([this] { return run_().passed == 0; }, "a new beginning");
    EXPECT_EQ(run_().stars, 0);
}

TEST_F(Tower, ANewDayBringsAFreeBeginning) {
    const auto asked = [this] {
        const StandIn<view::TOWER_CURRENT, TowerQuestion> question;
        go("Button_reset");
        waitUntil([&] { return isOpen(view::TOWER_CURRENT); }, "the question");
        // Copied before the view is closed. The question is left unanswered, so asking changes
        // nothing in the climb.
        const TowerQuestion::Type type = question.given()->type;
        mgr::ViewMgr().closeView(view::TOWER_CURRENT);
        return type;
    };
    run_().passed = TowerFloor{4, 3}.id();
    openTower();
    EXPECT_EQ(asked(), TowerQuestion::resetAlive);
    go("Button_reset");
    tapOn("sure");
    waitUntil([this] { return run_().passed == 0; }, "a new beginning");
    run(1);
    mgr::ViewMgr().closeOpen({view::PACKGETITEM});
    // Puts him back on the fourth floor. The free reset of the day has just been used, so now the
    // question is about a paid one.
    run_().passed = TowerFloor{4, 3}.id();
    run(1);
    EXPECT_EQ(asked(), TowerQuestion::paidResetAlive);
    // One day further, in seconds, and the free reset is back.
    engine().setWallTime(engine().wallTime() + 86400);
    run(3);
    EXPECT_EQ(asked(), TowerQuestion::resetAlive);
}

TEST_F(Tower, ANewBeginningThatTheLineInterruptsIsForgotten) {
    run_().passed = TowerFloor{4, 3}.id();
    run_().stars = 12;
    openTower();
    // The server falls silent as soon as the client hears that its reset was refused because
    // rewards wait. The request for those rewards then stays without an answer.
    const Hearing rewardsWait = ::hear<Refused<TowerState>>([this](const auto&) { server.trouble.silent = true; });
    go("Button_reset");
    tapOn("sure");
    waitUntil([this] { return server.trouble.silent; }, "the question for the rewards");
    run(0.3);
    server.dropLine();
    // The server may answer again only after the line is cut, so that the open request cannot
    // still be served; then he connects anew.
    server.trouble.silent = false;
    tapOn(uiText("NET_MGR_DESC2"));
    run(1);
    go("Button_rewards");
    waitFor("TowerPassRewards");
    run(1);
    // If the interrupted reset were still remembered, opening the rewards could take them; nothing
    // may be taken here.
    EXPECT_THAT(run_().starAwards, testing::IsEmpty()) << "he only looks at them";
}

TEST_F(Tower, ASweepLeadsBackUp) {
    run_().highest = run_().sweepsTo = TowerFloor{27, 3}.id();
    run_().courage = 200;
    openTower();
    go("Button_sweep");
    look("tower-sweeps");
    tapOn("sure");
    waitFor("TowerWipe");
    run(0.6);
    look("tower-swept");
    // 27 floors with three stars each make 81.
    EXPECT_EQ(textOf("Text_stars"), "+81");
    go("Button_done");
    look("tower-buffs");
    EXPECT_TRUE(sees(uiText("CLIMB_CHOSEN_BY_SWEEP")));
    EXPECT_EQ(cache::Tower().currentFloor(), 28);
    go("Button_close");
    goOnWithBlessings({});  // those behind the third floor are his to choose
}

TEST_F(Tower, EliteBossesWaitAFewTimesADay) {
    run_().passed = run_().highest = TowerFloor{12, 3}.id();
    openTower();
    go("Button_elite");
    waitFor("TowerElite");
    run(0.6);
    look("tower-elite");
    const std::int64_t before = me().money(money::blackStones);
    tapOn("challenge");
    watch(true);
    // The battle leads back to the tower first, where watch() ends, and then the list of bosses
    // opens again by itself.
    waitFor("TowerElite");
    EXPECT_EQ(me().money(money::blackStones), before + 3000) << "for the first victory";
    EXPECT_EQ(textOf("Text_attempts"), "2");
    // Uses up the day's attempts on the server; closing and opening the view lets it show that.
    // The next challenge then offers to buy one more.
    run_().eliteFights = 3;
    go("Button_close");
    go("Button_elite");
    run(0.6);
    tapOn("challenge");
    run(0.6);
    look("tower-elite-more");
    me().earn(money::diamonds, 500);
    tapOn("sure");
    waitUntil([this] { return run_().eliteBought == 1; }, "one more attempt");
}

TEST_F(Tower, TellsWhoIsFurthest) {
    openTower();
    go("Button_rank");
    waitFor("TowerRank");
    run(0.3);
    look("tower-rank");
    EXPECT_TRUE(sees("晚风"));
    EXPECT_TRUE(sees(uiText("NOT_RANKED")));
}

TEST_F(Tower, WhoeverIsFurthestGetsATitle) {
    using title_id::closestToTheSun;
    openTower();
    fight(1);
    EXPECT_FALSE(cache::Title().getTitle(closestToTheSun));
    // The victory before gave no title. The record is raised on the server alone, and it takes
    // another victory for the title to come.
    run_().mostStars = 5000;
    fight(1);
    waitUntil([] { return cache::Title().getTitle(closestToTheSun); }, "the title");
}

TEST_F(Tower, BoxesOfStarsAreSoldAFewTimesADay) {
    const TowerBoxRow& box = towerBox();
    // Exactly enough for one box and then ten, whatever he had before, so that he ends with 0
    // diamonds.
    me().earn(money::diamonds, box.price + box.price10 - me().money(money::diamonds));
    openTower();
    go("Button_rewards");
    waitFor("TowerPassRewards");
    go("Button_box");
    look("tower-box");
    const auto buys = [&](std::string_view way, std::int32_t boxes) {
        // The count on the server goes first, 1 and then 11; the view with the contents follows
        // and has to be closed before the next purchase.
        engine().tap(the(way).find("buy")->worldBox().centre());
        waitUntil([&] { return run_().boxes == boxes; }, "the purchase");
        waitFor("GetItemView");
        run(1);
        tapOn("Button_sure");
        run(0.6);
    };
    const std::int64_t before = me().money(money::blackStones);
    buys("way_1", 1);
    look("tower-boxes");
    buys("way_10", 11);
    EXPECT_EQ(me().money(money::blackStones), before + 11 * box.items[0].amount);
    EXPECT_EQ(me().money(money::diamonds), 0);
    me().earn(money::diamonds, box.price10);
    // The client has to know of the new diamonds before the tap, so that the refusal is about the
    // boxes and not about the money.
    waitUntil([&] { return cache::Fortune().getMoneyByType(money::diamonds) == box.price10; });
    engine().tap(the("way_10").find("buy")->worldBox().centre());
    waitUntil([this] { return !toast().empty(); }, "a refusal: there are only nine left");
    EXPECT_EQ(run_().boxes, 11);
}

TEST_F(Tower, WhatWasPaidWhileTheLineWasLostIsNotPaidAgain) {
    me().earn(money::diamonds, 10'000);
    const std::int64_t soon = GameServer::now() + 600;
    // Two treasures at 100 and 700, both good for ten more minutes.
    run_().treasures = {{221063003, 1, 100, soon}, {221064003, 1, 700, soon}};
    run_().passed = TowerFloor{4, 3}.id();
    // The free reset is used, so the one further down has to be paid.
    run_().resets = 1;
    openTower();
    mgr::ViewMgr().closeOpen({view::TOWER_TOWERTREASURES});
    go("Button_treasure");
    waitFor("TowerTreasures");
    const std::int64_t before = me().money(money::diamonds);
    const auto buyFirst = [this] {
        engine().tap(the<ListView>("offers").children().front()->seek("buy")->worldBox().centre());
        run(0.6);
        tapOn("sure");
    };
    loseAnswer(buyFirst);
    run(1);
    look("tower-treasure-left");
    const std::int64_t first = before - me().money(money::diamonds);
    // Which of the two stands first is left open; the sum of 800 further down holds either way.
    // Paying twice for the same one would give 200 or 1400.
    EXPECT_TRUE(first == 100 || first == 700);
    buyFirst();
    run(1);
    EXPECT_EQ(me().money(money::diamonds), before - 800) << "what is left costs what it did";
    mgr::ViewMgr().closeOpen({view::PACKGETITEM, view::TOWER_TOWERTREASURES});
    run(0.6);

    const std::int64_t held = me().money(money::diamonds);
    go("Button_reset");
    look("tower-paid-reset");
    loseAnswer([this] { go("sure"); });
    run(1);
    look("tower-after-reset");
    const std::int64_t left = me().money(money::diamonds);
    EXPECT_LT(left, held);
    go("Button_reset");
    // The reset was paid for although its answer was lost. Touching the button again must not take
    // diamonds a second time.
    run(1);
    look("tower-second-reset");
    EXPECT_EQ(me().money(money::diamonds), left);
}

TEST_F(Tower, ThreeLaddersOfRewards) {
    // The three ladders are fed from different places: the floors passed for the first time, the
    // stars of this climb and the stars of all climbs.
    for (int floor = 1; floor <= 6; ++floor) run_().firstPasses.emplace(TowerFloor{floor, 3}.id(), 1);
    run_().passed = TowerFloor{4, 3}.id();
    run_().stars = run_().allStars = 12;
    openTower();
    go("Button_rewards");
    waitFor("TowerPassRewards");
    run(0.6);
    look("tower-rewards");
    go("Button_all");
    waitFor("GetItemView");
    run(1);
    look("tower-rewarded");
    tapOn("Button_sure");
    // The one button has taken four rewards of the first ladder, which 12 stars had opened.
    EXPECT_THAT(run_().starAwards, testing::SizeIs(4));
    go("tab_2");
    look("tower-firsts");
    go("tab_3");
    look("tower-all-stars");
}

TEST_F(Tower, TheShopTakesBlackStones) {
    run_().mostStars = 60;
    me().earn(money::blackStones, 20000);
    openTower();
    go("Button_shop");
    look("tower-shop");
    const auto& price = the<TableView>("offers").cell(0)->find<RichText>("price")->runs();
    // Counts the pieces of the price that are a picture of a star.
    EXPECT_EQ(std::ranges::count(price, std::string("theme:star?size=22"), &RichText::Run::picture), 0)
        << "these goods ask for no stars";
    // What he holds is read before and after, so the test need not know how many one exchange
    // brings.
    const std::int64_t bags = me().held(getTowerEquipConf()[0].itemId);
    engine().tap(the<TableView>("offers").cell(0)->find("buy")->worldBox().centre());
    waitFor("PluralItemTipsView");
    run(0.5);
    tapOn("Button_sure");
    waitUntil([&] { return me().held(getTowerEquipConf()[0].itemId) > bags; }, "the exchange");
    run(0.3);
    go("tab_awards");
    // The first list has the cells 0 to size - 1. A cell at size can therefore only belong to the
    // awards, and the tap below does not hit the old list.
    waitUntil([this] { return the<TableView>("offers").cell(getTowerEquipConf().size()); }, "the longer list");
    look("tower-awards");
    const std::int64_t before = me().held(towerAwards()[0].item);
    engine().tap(the<TableView>("offers").cell(0)->find("buy")->worldBox().centre());
    waitUntil([&] { return me().held(towerAwards()[0].item) > before; }, "the award");
}

TEST_F(Tower, TheShopLearnsWhatALostLineKeptFromIt) {
    run_().mostStars = 60;
    me().earn(money::blackStones, 50'000);
    openTower();
    go("Button_shop");
    go("tab_awards");
    const auto buyFirst = [this] {
        // The table and its first cell are looked up at each call, because a purchase changes the
        // order.
        engine().tap(the<TableView>("offers").cell(0)->find("buy")->worldBox().centre());
        run(0.3);
    };
    loseAnswer(buyFirst);
    run(1);
    // Read after the line is back, so the first purchase is already paid and any further loss
    // comes from the second.
    const std::int64_t left = me().money(money::blackStones);
    buyFirst();
    EXPECT_LT(me().money(money::blackStones), left) << "another one: the first is sold, and has gone to the end";
}

TEST_F(Tower, DevelopersSeeTheStall) {
    me().earn(money::blackStones, 50'000);
    openTower();
    // The debug view is shown before the shop is opened, as the tab for the stall is needed there.
    mgr::ViewMgr().showView(view::DEBUG);
    go("Button_shop");
    go("tab_stall");
    auto& offers = the<TableView>("offers");
    waitUntil([&] { return offers.cell(1); }, "the goods");
    run(0.5);
    look("tower-stall");
    const std::int64_t before = me().money(money::blackStones);
    engine().tap(offers.cell(0)->find("buy")->worldBox().centre());
    waitUntil([&] { return me().money(money::blackStones) < before; }, "the purchase");
    // The text of the refreshes is kept, since its change tells that other goods have come.
    const std::string refreshes = textOf("free");
    go("Button_refresh");
    waitUntil([&] { return textOf("free") != refreshes; }, "other goods");
    go("Button_close");
    mgr::ViewMgr().showView(view::ALTHLETICS_SHOP);
    run(0.5);
    go("tab_stall");
    look("arena-stall");
    // Looked up anew: the reference above belongs to the tower's shop, which has been closed.
    waitUntil([&] { return the<TableView>("offers").cell(4); }, "the arena's goods");
}

}  // namespace
