// The arena: its ladder, the people on it, and its shop.
#include <gmock/gmock.h>

#include "game/cache/arena_cache.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/compare.hpp"
#include "game/common/entrances.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/role.hpp"
#include "game/screens/tips.hpp"
#include "message/rules/arena.hpp"
#include "server/arena.hpp"
#include "server/inhabitants.hpp"
#include "support/play.hpp"
#include "support/stand_in.hpp"

namespace {

using namespace property_index;

class Arena : public Play {
protected:
    // The level is raised after entering, which brings up the window of the new level. It is
    // waited for and closed here, so that each test starts without it, at level 30 and with 10
    // attempts.
    void SetUp() override {
        enterGame("晚风");
        me().setProperties({{LV, 30}, {ATHLETICS_COUT, 10}});
        waitUntil([] { return mgr::ViewMgr().get(view::LEVEL_UP) != nullptr; });
        mgr::ViewMgr().closeView(view::LEVEL_UP);
    }
    Player& me() { return server.player("晚风", 1); }
    std::int32_t rank() { return arenaRankOf(server, me()); }

    // As strong as many of that level: nobody at the lower end resists him.
    void becomeStrong(std::int64_t strength = 90'000) {
        constexpr ItemId card = 231006001;
        me().give(card, 1);
        // The card was given just now, so the search must find it; its result is used unchecked.
        // The item is altered in place in the server's pack, and changed() is called once its
        // properties are complete.
        PackItem& item = *std::ranges::find(me().state<Pack>().items, card, &PackItem::mId);
        item.propertys = {{LV, 60},          {ATK, strength}, {DEF, strength}, {MAX_HP, 100 * strength},
                          {POWER, strength}, {308, 4},        {309, 5}};
        me().changed(item);
    }
    void openLadder() {
        goTo(view::ATHLETICS);
        waitFor("AthleticsView");
        run(0.6);
    }
    void tapOnPlate(std::int32_t place) {
        engine().tap(
            the<TableView>("ladder").cell(static_cast<std::size_t>(place))->find("plate")->worldBox().centre());
    }
    // The index counts from 1, so index - 1 is the player's own position: with index 12 and one
    // step it is ladder[10]. The index must be greater than steps, or the cast turns a negative
    // number into a huge one. The reference points into the cached ladder, which changes with a
    // won fight.
    const LadderEntry& above(std::int32_t steps = 1) {
        const LadderList& ladder = cache::Arena().ladder;
        return ladder[static_cast<std::size_t>(ownEntry(ladder)->index - 1 - steps)];
    }
    // Fights somebody, sees it through and comes back.
    void fight(const LadderEntry& opponent) {
        // The opponent is read only here, before the battle, so a reference from above() will do.
        // The battle must have its players before jumpFight() can end it.
        tapOn(opponent.uName);
        waitUntil([] { return mgr::Fight().getPlayer(11) != nullptr; }, "the battle");
        mgr::Fight().jumpFight();
        waitFor(uiText("LEVEL_UP_GO_ON"));
    }
    void goOn() {
        engine().tap({screenSize.width / 2, 20});
        waitFor("AthleticsView");
    }
    // One fight comes first and takes one of the 10 attempts, so 9 are left when the sweeps begin;
    // the tests below count from there.
    void beginSweeps() {
        becomeStrong();
        openLadder();
        fight(above());
        goOn();
        run(3);
        tapOn(uiText("ATHLET_DESC9"));
        waitFor("AthleticsWipeView");
    }
};

TEST_F(Arena, APlayerClimbsPastTheOthers) {
    becomeStrong();
    openLadder();
    look("arena");
    const std::int32_t first = rank();
    EXPECT_GT(first, 5000);
    EXPECT_EQ(the<DigitLabel>("Label_rank").text(), toText(first));
    // A smaller rank is a higher one: from 5200 the loop goes on until 5100 or better.
    while (rank() > first - 100) {
        // A copy, since the ladder moves after the fight while the beaten one's rank is still
        // needed: the player must have taken it over.
        const LadderEntry opponent = above();
        fight(opponent);
        look("arena-won");
        goOn();
        ASSERT_EQ(rank(), opponent.uRank);
        run(0.3);
        look("arena-knocked-off");
        run(2);
        EXPECT_EQ(ownEntry(cache::Arena().ladder)->uRank, opponent.uRank);
    }
    look("arena-climbed");
    EXPECT_LT(me().property(ATHLETICS_COUT), 10);
    EXPECT_GT(me().money(money::badges), 0);
}

TEST_F(Arena, ALostFightChangesNothing) {
    openLadder();
    const std::int32_t before = rank();
    fight(above());
    look("arena-lost");
    EXPECT_EQ(rank(), before);
    tapOn("Button_2");
    waitUntil([this] { return !sees("FightOverView"); }, "another battle");
    // Two battles, two attempts: 10 - 2 = 8. The second is already paid for here, before it is
    // jumped to its end.
    EXPECT_EQ(me().property(ATHLETICS_COUT), 8);
    mgr::Fight().jumpFight();
    waitFor(uiText("LEVEL_UP_GO_ON"));
    tapOn("Button_1");
    waitFor("AthleticsCompareView");
    run(0.5);
    EXPECT_NE(textOf("strike"), "0") << "who begins";
    tapOn("Button_close");
    waitFor("AthleticsView");
    EXPECT_EQ(textOf("Text_count"), "8/15");
}

TEST_F(Arena, SaysWhomThePlayerCannotFight) {
    openLadder();
    // The table's cell takes the index as it is, where the list in above() needs index - 1.
    tapOnPlate(ownEntry(cache::Arena().ladder)->index);
    EXPECT_EQ(toast(), uiText("ATHLET_DESC11"));
    me().setProperty(ATHLETICS_COUT, 0);
    // The server's player changes at once, the client's cache only when it is told. Touched
    // earlier, the client would still count the old attempts.
    waitUntil([] { return cache::Player().getProperty(ATHLETICS_COUT) == 0; });
    tapOn(above().uName);
    waitUntil([] { return mgr::ViewMgr().get(view::BUY_FUNCK_VIEW) != nullptr; }, "the offer of more attempts");
    mgr::ViewMgr().closeView(view::BUY_FUNCK_VIEW);
    me().setProperty(ATHLETICS_COUT, 3);
    waitUntil([] { return cache::Player().getProperty(ATHLETICS_COUT) == 3; });
    // Refused although attempts are left. Besides telling the reason, the client must stop waiting
    // for a battle, so isAsked() has to be false again.
    server.trouble.refuse[ArenaFightAsk::id] = ArenaFightReply::ranksHaveChanged;
    tapOn(above().uName);
    waitUntil([this] { return toast() == uiText("DEC_NEW_54"); }, "a word about the ranks");
    EXPECT_FALSE(cache::Fight().isAsked()) << "he can try again";
}

TEST_F(Arena, EachDayTheRankIsRewarded) {
    openLadder();
    tapOn("Button_reward");
    waitFor("GetItemView");
    run(1);
    look("arena-reward");
    EXPECT_GT(me().money(money::badges), 0);
    tapOn("Button_sure");
    run(0.5);
    EXPECT_FALSE(sees("Button_reward"));
    openLadder();
    EXPECT_FALSE(sees("Button_reward")) << "until tomorrow";
}

TEST_F(Arena, ARewardTakenOnAnotherDeviceIsGone) {
    // A reward that is used up is treated as taken: the button goes, but no window shows any gain.
    server.trouble.refuse[ArenaRewardAsk::id] = status::usedUp;
    openLadder();
    tapOn("Button_reward");
    run(1.5);
    EXPECT_FALSE(sees("Button_reward"));
    EXPECT_FALSE(sees("GetItemView"));
}

TEST_F(Arena, SweepsGoOnByThemselves) {
    beginSweeps();
    run(8);
    look("arena-swept");
    EXPECT_EQ(me().property(ATHLETICS_COUT), 4) << "a fight and five sweeps";
    tapOn("Button_collect");
    EXPECT_FALSE(sees("AthleticsWipeView"));
}

TEST_F(Arena, SweepsEndWithTheirScreen) {
    beginSweeps();
    run(0.5);
    // The place is remembered first, so that the touch can follow as soon as a sweep's question is
    // on its way. That sweep still counts: 10 - 1 - 2 = 7, and no other follows.
    const Point close = the("Button_collect").worldBox().centre();
    while (!mgr::NetMgr().isAsked<ArenaSweepAsk>()) engine().step();
    engine().tap(close);
    run(5);
    EXPECT_FALSE(sees("AthleticsWipeView"));
    EXPECT_EQ(me().property(ATHLETICS_COUT), 7) << "a fight and two sweeps";
}

TEST_F(Arena, SweepsEndQuietlyWithTheLastAttempt) {
    becomeStrong();
    openLadder();
    fight(above());
    goOn();
    run(3);
    // Set after the fight, so that exactly two attempts are left for the sweeps. The loop then
    // watches for 20 times 0.3, long enough for a third sweep to betray itself.
    me().setProperty(ATHLETICS_COUT, 2);
    run(0.5);
    tapOn(uiText("ATHLET_DESC9"));
    waitFor("AthleticsWipeView");
    for (int step = 0; step < 20; ++step) {
        run(0.3);
        ASSERT_FALSE(sees(uiText("NO_ENOUGH_COUT"))) << "nobody has asked for a third one";
    }
    EXPECT_EQ(the<ListView>("results").count(), 2);
}

TEST_F(Arena, TheFirstTenCanOnlyBeLookedAtFromFarBelow) {
    becomeStrong();
    openLadder();
    the<TableView>("ladder").scrollTo(0);
    run(0.2);
    look("arena-top");
    // The second from the top. Touching him leads to a comparison of both sides instead of a
    // battle.
    tapOn(cache::Arena().ladder[1].uName);
    tapOn("sure");
    waitFor("AthleticsCompareView");
    look("arena-compared");
    for (const char* side : {"left", "right"}) EXPECT_NE(the(side).find<Label>("strike")->text(), "0") << side;
    tapOn("Button_close");
    EXPECT_TRUE(sees("AthleticsView"));
}

TEST_F(Arena, TwoLineUpsStandSideBySide) {
    becomeStrong();
    const TeamSide& first = inhabitants(server).front();
    compareWith(first.roleId);
    waitFor("AthleticsCompareView");
    EXPECT_TRUE(sees(first.tarName));
    EXPECT_TRUE(sees("晚风"));
    // Has to be there before the touch that opens the other player's view; given() stays empty
    // until that view is handed its data.
    const StandIn<view::OTHER_VIEW, TeamSeen> other;
    tapOn(uiText("MAILVIEW_DEC2"));
    std::optional<TeamSeen> seen;
    waitUntil([&] { return (seen = other.given()).has_value(); });
    EXPECT_EQ(seen->side.roleId, first.roleId);
}

TEST_F(Arena, TheShopTakesBadges) {
    me().earn(money::badges, 5000);
    openLadder();
    tapOn("Button_shop");
    waitFor("AthleticsShop");
    run(0.5);
    look("arena-shop");
    engine().tap(the<TableView>("offers").cell(0)->find("buy")->worldBox().centre());
    waitFor("PluralItemTipsView");
    run(0.5);
    look("arena-amount");
    // Two touches raise the amount from 1 to 3 before it is confirmed, so three times the price is
    // gone from the 5000.
    for (const char* press : {"Button_1", "Button_1", "Button_sure"}) tapOn(press);
    waitUntil([this] { return toast() == uiText("RES_TEAM_58"); }, "the exchange");
    const ArenaGoods& goods = arenaGoods().front();
    EXPECT_EQ(me().money(money::badges), 5000 - 3 * goods.price);

    EXPECT_EQ(badge("tab_awards"), "dot") << "he stands high enough for some";
    tapOn("tab_awards");
    run(0.5);
    look("arena-awards");
    // Measured against what he already holds. Once the award is taken the dot must go too, as no
    // second one waits for him.
    const std::int64_t before = me().held(arenaAwards()[0].item);
    engine().tap(the<TableView>("offers").cell(0)->find("buy")->worldBox().centre());
    waitUntil([&] { return me().held(arenaAwards()[0].item) > before; }, "the award");
    waitUntil([&] { return badge("tab_awards").empty(); }, "nothing else to wait");
}

}  // namespace
