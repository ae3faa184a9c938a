// A week at the tournament, by touches.
#include <gmock/gmock.h>

#include "game/cache/fight_cache.hpp"
#include "game/cache/tournament_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/main.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/tournament.hpp"
#include "game/views/tournament/ring.hpp"
#include "message/rules/tournament.hpp"
#include "server/tournament.hpp"
#include "support/play.hpp"

namespace {

using namespace tournament;
using ::testing::ElementsAre;

// --- who meets whom ---

std::vector<std::int32_t> indexes(const std::vector<Contestant>& seats) {
    std::vector<std::int32_t> all;
    // A seat without a contestant shows up as 0, the index that no user in the test below has.
    for (const Contestant& one : seats) all.push_back(one.index);
    return all;
}

TEST(TournamentRing, ThePairsStandTogether) {
    std::vector<Contestant> users;
    for (const std::int32_t index : {5, 2, 1, 4, 3}) users.push_back({.index = index, .roleId = Id64(index)});
    // The users are ranked by index, and in a ring of eight rank k sits beside rank 9 - k. With
    // five users the ranks 6 to 8 are missing, so 3, 2 and 1 have an empty seat beside them, and
    // only 4 and 5 meet.
    EXPECT_THAT(indexes(seated(users, 8)), ElementsAre(1, 0, 2, 0, 3, 0, 4, 5)) << "three of them meet nobody";
    // Now 5, 2, 1 and 4 are left. The rank counts, not the index itself: 5 is the fourth of them
    // and so meets 1, and 2 meets 4.
    users.resize(4);
    EXPECT_THAT(indexes(seated(users, 4)), ElementsAre(1, 5, 2, 4));
}

// --- the week ---

class TournamentPlay : public Play {
protected:
    TournamentPlay() {
        enterGame();
        me().reachLevel(30);
        me().earn(money::gold, 200'000);
        // The level and the gold are given to the server's player between the two entries, so the
        // second one starts the client with them.
        enterGame();
    }
    Player& me() { return server.player("ann"); }
    Tournament& all() { return server.world.of<Tournament>(); }

    void open() {
        mgr::SceneMgr().getMainScene()->changePageView(5);
        waitFor("FubenView");
        // The page alone does not lead to the tournament; the step handed to the view takes him
        // there.
        mgr::ViewMgr().get(view::FUNBENVIEW)->setData(NextStep{3});
        waitFor("ContestView");
        // The view can be open before the server's answer is in. goOn() compares with this state,
        // so it has to be there first.
        waitUntil([] { return cache::Contest().getContest().dsState > 0; }, "how it stands");
        run(0.5);
    }
    void goOn(int phases = 1) {
        // Kept before the clock moves, since the wait below ends with any state that differs from
        // it. It does not check that the state is the one meant, so a number of phases that led
        // back to the same state would wait in vain.
        const std::int32_t before = cache::Contest().getContest().dsState;
        // The time left is read anew in each round, because after a step it is that of the next
        // phase. The server's clock jumps; the client learns of it only through the request that
        // follows.
        for (; phases > 0; --phases) all().ahead += all().now().left;
        request(TournamentAsk{});
        waitUntil([=] { return cache::Contest().getContest().dsState != before; }, "the next phase");
        run(0.3);
    }
    void swipe(float way) {
        engine().touch(TouchPhase::began, {320, 600});
        engine().touch(TouchPhase::moved, {320 + way, 600});
        engine().touch(TouchPhase::ended, {320 + way, 600});
    }
    void closeTheTitle() {  // that he has just won
        waitFor("HonorTipView");
        run(0.5);
        mgr::ViewMgr().closeView(view::HONORVIEWTIP);
        run(0.5);
    }
    void becomeMighty() {
        constexpr ItemId card = 231006001;
        constexpr std::int64_t strength = 9'000'000;
        // The card must be in the pack before it is looked for: the result of the search is used
        // without a check.
        me().give(card, 1);
        PackItem& item = *std::ranges::find(me().state<Pack>().items, card, &PackItem::mId);
        using namespace property_index;
        // This replaces all properties of the card, so the slot and the cell have to be named
        // along with the strength. The player's own power is a separate value and is set below.
        item.propertys = {{LV, 60},
                          {ATK, strength},
                          {DEF, strength},
                          {MAX_HP, 100 * strength},
                          {POWER, strength},
                          {item_property::TEAM_SLOT, 4},
                          {item_property::GRID_CELL, 5}};
        me().changed(item);
        me().setProperty(POWER, 100'000);
    }
};

TEST_F(TournamentPlay, WhoSignsUpCanWatchBetAndWin) {
    becomeMighty();
    open();
    look("contest-open");
    run(3);
    const std::string left = textOf("time");
    tapTwice("btnBaoming");
    waitFor(uiText("CONTEST_SIGNED_UP"));
    // These are compared as texts, character by character, which follows the time as long as both
    // are written in the same layout.
    EXPECT_LE(textOf("time"), left) << "the time goes on";
    // Two taps on the button, but his id is on the server's list once.
    EXPECT_EQ(std::ranges::count(all().signedUp, me().role().roleId), 1);
    look("contest-signed-up");

    // From here to the title it takes nine phases: five single steps and twice two. The other
    // tests count on the same order: three lead to the eight and their bets, five to the four.
    goOn();
    look("contest-drawing");
    tapOn("videos");
    EXPECT_EQ(toast(), uiText("CONTEST_DEC26"));
    goOn();
    tapOn("videos");
    waitFor("ContestGroupView");
    waitFor("ann");
    run(0.5);
    look("contest-group");
    tapOn("Button_close");

    goOn();
    run(0.5);
    look("contest-eight");
    tapOn("btnCai");
    waitFor("ContestCompareView");
    run(1);
    look("contest-bet");
    // The view asks for one thing at a time: first for a fighter, then for a stake, and only with
    // both does the bet go out.
    tapOn("bet");
    EXPECT_EQ(toast(), uiText("CONTEST_DEC4"));
    tapOn(uiText("CONTEST_PICK"));
    tapOn("bet");
    EXPECT_EQ(toast(), uiText("CONTEST_DEC5"));
    const std::int64_t before = me().money(money::gold);
    tapOn("stake_2");
    look("contest-picked");
    // The second tap must not bet again: the stake of 10,000 is paid once.
    tapTwice("bet");
    waitUntil([this] { return !sees("ContestCompareView"); }, "the bet");
    EXPECT_EQ(me().money(money::gold), before - 10'000);
    tapOn("btnCai");
    waitFor(uiText("CONTEST_BET_ALREADY"));
    run(0.5);
    look("contest-has-bet");
    tapOn("bet");
    run(0.5);

    goOn();
    toast();
    tapOn("btnCai");
    EXPECT_EQ(toast(), uiText("CONTEST_DEC16")) << "they are fighting";
    goOn();
    look("contest-four");
    tapOn("videos");
    waitFor("ContestVideoView");
    waitFor("ann");
    run(0.5);
    look("contest-videos");
    // The tab is changed before the battle so that the return can be told from a fresh opening of
    // the view.
    tapOn("tab_2");
    run(0.5);
    tapOn(uiText("MATCH_PLAY"));
    watchBattle();
    waitFor("ContestVideoView");
    waitFor("tab_2");
    EXPECT_TRUE(the<Button>("tab_2").highlighted()) << "he is back where he was";
    tapOn("Button_close");
    run(0.5);

    goOn(2);
    look("contest-two");
    goOn(2);
    waitFor("破晓第一人");
    look("contest-title");
    closeTheTitle();
    look("contest-champion");
    EXPECT_EQ(textOf("champion_name"), "ann");

    me().earn(money::badges, 1000);
    const std::int64_t badges = me().money(money::badges);
    tapOn("shop");
    waitFor("Contest_shopView");
    waitFor(uiText("CONTEST_OWN_SHOP"));
    run(0.5);
    // The purchase reaches the server but its answer does not come back. The client has to find
    // out that the goods are his without paying a second time.
    loseAnswer([this] { engine().tap(the<TableView>("offers").cell(2)->find("buy")->worldBox().centre()); });
    waitFor(uiText("CONTEST_BOUGHT"));
    EXPECT_EQ(me().money(money::badges), badges - 860) << "for half, and once";
    tapOn("Button_close");
    run(0.5);
    tapOn("champion");
    waitFor("Contest_WinnerMain");
    waitFor("ann");
    run(1);
    look("champion");
}

TEST_F(TournamentPlay, TheRingTurnsByAMatch) {
    all();
    open();
    goOn(3);
    // The names on the screen stand for the match that is in front; reading both shows whether the
    // ring has turned.
    const auto pair = [this] {
        return std::pair(the("left").find<Label>("name")->text(), the("right").find<Label>("name")->text());
    };
    const auto first = pair();
    swipe(150);
    const auto second = pair();
    EXPECT_NE(first, second);
    look("contest-turned");
    swipe(-150);
    EXPECT_EQ(pair(), first);
    // A finger that moves 60 leaves the ring where it is, while 150 turns it by one match.
    swipe(-60);
    EXPECT_EQ(pair(), first) << "too short";

    swipe(150);
    // No time passes between the swipe and the tap, so the view has to take the pair that was
    // turned to, not the one still seen in front.
    tapOn("btnCai");
    waitFor("ContestCompareView");
    waitFor(uiText("CONTEST_PICK"));
    EXPECT_EQ(std::pair(the("left").find<Label>("name")->text(), the("right").find<Label>("name")->text()), second)
        << "they are still walking";
}

TEST_F(TournamentPlay, ALostLineBetsOnce) {
    open();
    goOn(3);
    tapOn("btnCai");
    waitFor("ContestCompareView");
    tapOn(uiText("CONTEST_PICK"));
    tapOn("stake_1");
    const std::int64_t before = me().money(money::gold);
    loseAnswer([this] { tapOn("bet"); });
    waitFor(uiText("CONTEST_BET_ALREADY"));
    // The bet is known by now, so another tap on the button costs nothing: 3000 are gone, not
    // 6000.
    tapOn("bet");
    run(0.5);
    EXPECT_EQ(me().money(money::gold), before - 3000);

    // His gold is taken to the last piece. The ring is then turned, because the match in front
    // already has his bet.
    me().pay(money::gold, me().money(money::gold));
    swipe(150);
    tapOn("btnCai");
    waitFor("ContestCompareView");
    tapOn(uiText("CONTEST_PICK"));
    tapOn("stake_1");
    toast();
    tapOn("bet");
    waitUntil([this] { return toast() == uiText("NO_ENOUGH_JB"); }, "that he is too poor");
    EXPECT_TRUE(sees("ContestCompareView"));
}

TEST_F(TournamentPlay, TheNextPhaseComesWhileOneLooks) {
    open();
    // Leaves two seconds of the sign-up. The request tells the client so, and from there the test
    // only waits: the next phase has to appear without goOn().
    all().ahead += all().now().left - 2;
    request(TournamentAsk{});
    waitUntil([] { return cache::Contest().getContest().lastTime <= 2; });
    EXPECT_TRUE(sees(uiText("CONTEST_SIGN_UP")));
    waitFor(uiText("CONTEST_DEC16"));
    EXPECT_FALSE(sees(uiText("CONTEST_SIGN_UP")));
}

TEST_F(TournamentPlay, TheMatchesOfWhoIsOutBearHisName) {
    open();
    goOn(5);
    // A copy, because the name is needed again after the server has moved on by five phases.
    const Contestant fighter = cache::Contest().getContest().users.front();
    engine().tap({158, 300});
    waitFor("ContestVideoView");
    waitFor(uiText("CONTEST_DEC31", {fighter.roleName}));
    // Unlike goOn(), this asks for nothing, so the client goes into the battle with the old state.
    // When he comes back, the title must still carry the fighter's name.
    for (int phases = 0; phases < 5; ++phases) all().ahead += all().now().left;
    tapOn(uiText("MATCH_PLAY"));
    watchBattle();
    waitFor("ContestVideoView");
    waitFor(uiText("CONTEST_DEC31", {fighter.roleName}));
}

TEST_F(TournamentPlay, BeginsWithAShow) {
    // Has to be set before the tournament is opened, since the opening is what starts the show.
    // When the hint is up, the guide stands one step further, at 3803.
    mgr::Guide().setGuideId(3802);
    open();
    listen();
    watchBattle();
    waitFor("ContestView");
    waitUntil([] { return isOpen(view::GUIDE_VIEW); }, "a hint at what to do now");
    look("contest-hint");
    EXPECT_EQ(mgr::Guide().newGuideId(), 3803);
}

TEST_F(TournamentPlay, ALostLineCostsNothing) {
    open();
    loseAnswer([this] { tapOn("btnBaoming"); });
    waitFor(uiText("CONTEST_SIGNED_UP"));
}

// --- prizes ---

TEST_F(TournamentPlay, TheChampionIsPraised) {
    open();
    goTo(view::CONTEST_WIN_MIAN);
    waitFor("Contest_WinnerMain");
    // There is a champion before any phase has been played, so this test needs no goOn().
    waitFor(all().reign.places.front().name);
    const std::int64_t before = me().money(money::gold);
    tapTwice("praise");
    waitFor(uiText("CONTEST_PRAISED"));
    // Two taps, one praise: the 10,000 gold come once.
    EXPECT_EQ(me().money(money::gold), before + 10'000);
}

TEST_F(TournamentPlay, TheChampionSaysThanks) {
    becomeMighty();
    open();
    tapOn("btnBaoming");
    waitFor(uiText("CONTEST_SIGNED_UP"));
    // The nine phases from the sign-up to the title in one go; with the strength given above he
    // wins it.
    goOn(9);
    closeTheTitle();
    goTo(view::CONTEST_WIN_MIAN);
    waitFor("Contest_WinnerMain");
    waitFor("ann");
    run(0.5);
    tapTwice("praise");
    run(0.5);
    EXPECT_EQ(all().reign.praises, 0) << "others praise him";
    tapOn("champion");
    EXPECT_EQ(toast(), uiText("CONTEST_DEC27"));
    tapOn("ranks");
    waitFor("Contest_WinnerRank");
    run(1);
    look("champion-ranks");
    tapOn("Button_close");
    run(0.5);

    tapOn("settings");
    waitFor("Contest_WinnerSet");
    waitFor(uiText("CONTEST_DEC41", {1}));
    look("champion-thanks");
    // Opens the question for one kind and leaves it open, so that a test can change things behind
    // it before it is answered. choose() goes on from there to the prize.
    const auto touch = [this](const char* kind) {
        engine().tap(the(kind).find("choose")->worldBox().centre());
        waitFor("Contest_WinnerSetSecond");
        run(0.5);
    };
    const auto choose = [&](const char* kind) {
        touch(kind);
        look("champion-sure");
        tapOn("sure");
        waitFor("GetItemView");
        run(1);
        tapOn("Button_sure");
    };
    choose("kind_1");
    waitFor(uiText("CONTEST_DEC41", {2}));
    // The thanks are kept by day, each with the number of the kind chosen.
    EXPECT_EQ(all().reign.thanks.at(1), 1);

    touch("kind_1");
    // The second day is filled on the server while the question about it is still open, and the
    // request lets the client see it. The "sure" that follows must not slip on to the third day.
    all().reign.thanks[2] = 1;  // the answer was lost
    request(ChampionDaysAsk{});
    waitFor(uiText("CONTEST_DEC41", {3}));
    tapOn("sure");
    run(1);
    EXPECT_FALSE(all().reign.thanks.contains(3)) << "he was asked about the second day";
    mgr::ViewMgr().closeView(view::CONTEST_WIN_SET_SECOND);

    me().earn(money::diamonds, 200);
    choose("kind_2");
    waitFor(uiText("CONTEST_DEC41", {4}));
    choose("kind_1");
    waitFor(uiText("CONTEST_DEC41", {5}));
    // Four of the five days are chosen and the dot still calls him; it goes with the fifth.
    EXPECT_EQ(badge("settings"), "dot");
    choose("kind_1");
    waitFor(uiText("CONTEST_ALL_CHOSEN"));
    EXPECT_EQ(badge("settings"), "");
}

TEST_F(TournamentPlay, EachPlaceHasItsShopAndItsTitle) {
    me().earn(money::badges, 5000);
    open();
    tapOn("rewards");
    waitFor("ContestRewardView");
    run(1);
    look("contest-rewards");
    tapOn("Button_close");
    run(0.5);
    tapOn("shop");
    waitFor("Contest_shopView");
    waitFor("whose");
    run(1);
    look("contest-shop");
    auto& offers = the<TableView>("offers");
    // The cell is looked up at each purchase, as the tabs change what the table shows.
    const auto buy = [&](std::size_t row) { engine().tap(offers.cell(row)->find("buy")->worldBox().centre()); };
    toast();
    // The shop that opens first is not the one for his place, so buying there is refused; shop_5
    // is his own.
    buy(0);
    EXPECT_EQ(toast(), uiText("CONTEST_DEC44"));
    tapOn("shop_5");
    waitFor(uiText("CONTEST_OWN_SHOP"));
    run(0.3);
    constexpr int unheardOf = 29999999;
    // The server is made to answer the purchase with a status that has no text of its own. It is
    // cleared again below, so that the next purchase goes through.
    server.trouble.refuse[TournamentBuyAsk::id] = unheardOf;
    buy(2);
    run(0.3);
    EXPECT_EQ(toast(), uiText("CONTEST_DEC48")) << "no other reason is known";
    server.trouble.refuse.clear();
    buy(2);
    buy(2);
    waitFor(uiText("CONTEST_BOUGHT"));
    EXPECT_EQ(me().money(money::badges), 5000 - 1530);
    look("contest-shop-bought");
}

}  // namespace
