// A day on the practice islands.
#include "message/islands.hpp"

#include <gmock/gmock.h>

#include "game/cache/islands_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/islands.hpp"
#include "game/screens/line_up.hpp"
#include "message/rules/islands.hpp"
#include "platform/scrolling.hpp"
#include "server/bag.hpp"
#include "server/people.hpp"
#include "support/mighty.hpp"
#include "support/play.hpp"

namespace {

using namespace property_index;

// Tests prepare the player on the server, sail to the page with the client, and then compare the
// server's player with the client's cache and views. Server changes made before sail() are there
// when the client enters.
class OnIslands : public Play {
protected:
    const NotBuilt titles{&view::HONORVIEWTIP};
    void sail(const std::string& account = "ann") {
        // Set first, because growUp() and player() go by it.
        account_ = account;
        // Whoever has been prepared already, by growUp() or settleAll(), has a role and is not
        // made a second time. Other accounts must exist on the server.
        if (account == "ann" && !server.hasRole(account, 1)) growUp();
        enterGame(account);
        goTo(view::DIG_MIAN);
        waitFor("DigMainFrame");
        // The frame can stand before its data has come, so the list is awaited separately.
        waitUntil([] { return !cache::Dig().getData().islandList.empty(); }, "the islands");
        run(0.5);
    }
    void growUp() {
        createRole();
        player().reachLevel(32);
        player().give(bear, 1);
    }
    // Somebody practises on each island.
    void settleAll() {
        growUp();
        // Sending somebody costs one attempt, and the loop below sends one fighter per island.
        player().setProperty(ATHLETICS_COUT, 20);
        becomeMighty(player());
        // Speaks to the server without a client; the login has to come before the other requests.
        Caller caller(server);
        caller.ask(AccountLoginAsk{.accountId = account_, .serverId = 1});
        for (std::int32_t number = 1; number <= island::count; ++number) {
            // Island 1 is open from the start, while the later ones are fought for before anybody
            // can practise there.
            if (number > 1) caller.ask(IslandFightAsk{guardOf(number)});
            player().give(231004000 + number, 1);
            // Takes the last entry of the pack for the fighter just given, so nothing may be added
            // between the two lines. Island 3, for example, gets 231004003.
            caller.ask(IslandPracticeAsk{number, player().state<Pack>().items.back().index, practiceId(number, 1, 1)});
        }
    }
    Player& player() { return server.player(account_); }
    void visit(int island) {
        tapOn(text("isle_", island));
        run(0.7);
    }
    // The jump comes between two stretches of running: the second gives the client time to notice
    // that something is over.
    void later(double seconds) {
        run(1);  // the game's clock runs
        engine().setWallTime(engine().wallTime() + seconds);
        run(1.5);
    }
    // Stops at the question whether to go, so that a test can lose the answer to that one tap.
    void chooseSomebody() {
        visit(1);
        waitFor("DigSetView");
        tapOn("who");
        waitFor("DigOneCardView");
        run(0.5);
        // Looked up inside the first cell, because the rows of the table have a button of this
        // name each.
        engine().tap(the<TableView>("cards").cell(0)->find("choose")->worldBox().centre());
        run(0.5);
        tapOn("start");
    }
    void sendSomebody() {
        chooseSomebody();
        tapOn(uiText("SURE"));
        waitFor("DigProgressView");
        run(0.5);
    }

    static constexpr ItemId bear = 231003002;
    std::string account_{"ann"};
};

TEST_F(OnIslands, SomebodyPractisesAndComesBack) {
    sail();
    look("islands");
    // The mark is 1 while something can be done here: now with nobody practising, 0 once somebody
    // is away, and 1 again when he is done.
    EXPECT_EQ(cache::Player().getProperty(REAND_DIG), 1);
    visit(4);
    // Island 4 answers with a toast and opens nothing; the list counts from 0, so [1] is its
    // second text.
    EXPECT_EQ(toast(), uiText("DIG_DEC1", {uiTexts("DIG_DEC12")[1].text()}));

    visit(1);
    waitFor("DigSetView");
    tapOn("start");
    // Nobody has been chosen yet, so the start is refused.
    EXPECT_EQ(toast(), uiText("DIG_DEC15"));
    tapOn("way");
    waitFor("Dig_SetViewChoose");
    tapOn("way_2");
    run(0.5);
    look("islands-ways");
    tapOn(uiText("CANCEL"));
    run(0.5);
    tapOn("sure");
    run(0.5);
    tapOn("Button_close");
    run(0.5);

    // Read from the server, so the price is checked where it is charged.
    const std::int64_t attempts = player().property(ATHLETICS_COUT);
    sendSomebody();
    EXPECT_EQ(player().property(ATHLETICS_COUT), attempts - 1);
    EXPECT_EQ(cache::Player().getProperty(REAND_DIG), 0);
    look("islands-practice");
    // Too early: the tap must leave the progress view where it is.
    tapOn("collect");
    run(0.5);
    EXPECT_TRUE(sees("DigProgressView"));

    // Two seconds beyond the four hours, to be clear of the edge.
    later(4 * 3600 + 2);
    look("islands-over");
    EXPECT_EQ(cache::Player().getProperty(REAND_DIG), 1);
    tapOn("collect");
    waitFor("GetItemView");
    run(0.5);
    look("islands-got");
    tapOn(uiText("HSUI_DESC12"));
    waitFor("DigSetView");
    // The fighter is free again once his gains have been taken.
    EXPECT_FALSE(cache::Dig().isMid(bear));
}

TEST_F(OnIslands, WhoLeftWhileTheLineWasDownIsSeenThere) {
    sail();
    chooseSomebody();
    // Sure is tapped once and its answer is lost, so the progress view has to come from what the
    // client learns after the line is back.
    loseAnswer([this] { tapOn(uiText("SURE")); });
    waitFor("DigProgressView");
}

TEST_F(OnIslands, TheNextOneIsWonFromItsGuard) {
    sail("veteran");
    visit(2);
    waitFor("DigChallengeView");
    run(0.5);
    look("islands-guard");
    tapOn("fight");
    watchBattle();
    waitFor("DigSetView");
    run(0.5);
    EXPECT_EQ(cache::Dig().getOpenDaoId(), 2);
    // Leafs on to the next island, which still has its guard and so shows the challenge instead of
    // the practice page.
    tapOn("Button_right");
    waitFor("DigChallengeView");
    run(0.5);
    tapOn("Button_close");
    run(0.5);
    look("islands-two");
}

TEST_F(OnIslands, AreWonBackFromTheirGuards) {
    sail();
    visit(1);
    waitFor("DigSetView");
    // The list changes under an open page. The single reply that follows tells of island 2, and
    // the page must turn from practice to challenge by itself.
    server.pushToAll(IslandsReply{.roleId = player().role().roleId,
                                  .islandList = {{1, island::idle}, {2, island::lost}, {3, island::held}}});
    server.pushToAll(IslandReply{.islandId = 2, .state = island::lost});
    waitFor("DigChallengeView");
    // Of one idle, one lost and one held island, two count as waiting.
    EXPECT_EQ(cache::Dig().waiting(), 2);
}

TEST_F(OnIslands, WhatDoesNotFitIntoTheBagStaysThere) {
    constexpr ItemId sword = 112023001;
    // Before sailing, so that the client finds the islands occupied when it enters.
    settleAll();
    sail();
    later(5 * 3600);
    while (hasRoom(player())) player().give(sword, 1);
    // The bag was filled to the brim; taking four swords back makes room for some of the gains but
    // not for all of them.
    player().take(sword, 4);
    tapOn("all");
    waitFor("GetItemView");
    run(0.5);
    tapOn(uiText("HSUI_DESC12"));
    run(0.5);
    const std::size_t left = cache::Dig().finished().size();
    // Above 0, something did not fit; below 6, something did. The toast must name this same
    // number.
    EXPECT_GT(left, 0U);
    EXPECT_LT(left, 6U);
    look("islands-full-bag");
    EXPECT_EQ(toast(), uiText("ISLANDS_REST", {left}));
    // Room enough for the rest, so the second round ends without a toast.
    player().take(sword, 20);
    tapOn("all");
    waitFor("GetItemView");
    run(0.5);
    tapOn(uiText("HSUI_DESC12"));
    run(0.5);
    EXPECT_EQ(toast(), "");
}

TEST_F(OnIslands, AVictoryCountsWithoutItsAnswer) {
    growUp();
    // Strong before he enters, so the fight is won at the first try.
    becomeMighty(player());
    sail();
    visit(2);
    waitFor("fight");
    loseAnswer([this] { tapOn("fight"); });
    waitFor("DigSetView");
    // The lost answer would have closed this view; it must not stay open behind the practice page.
    EXPECT_FALSE(isOpen(view::DIG_CHALLENGE));
}

TEST_F(OnIslands, FriendsHelpEachOther) {
    sail("veteran");
    tapOn("friends");
    waitFor("DigFriend");
    run(0.5);
    look("islands-friends");
    // Returns the first island with a riot, or 0 if no friend has one. It leaves that friend's
    // islands in the cache and on the page, which the visit below depends on.
    const auto needy = [this] {
        for (const Id64 who : friendsOf(player())) {
            request(IslandsAsk{who});
            // The list of the friend asked before stays in the cache until the answer comes, so
            // the owner is compared.
            waitUntil([who] { return cache::Dig().getData().roleId == who; }, "his islands");
            for (const Island& one : cache::Dig().getData().islandList)
                if (one.riotState) return one.islandId;
        }
        return 0;
    };
    tapOn("Button_close");
    run(0.5);
    std::int32_t island = needy();
    // A round is half an hour, so twelve of them give a riot six hours to break out.
    for (int hours = 0; island == 0 && hours < 12; ++hours) {
        later(1800);
        island = needy();
    }
    // The rest needs an island to go to, so the test stops here without one.
    ASSERT_GT(island, 0);
    run(0.5);
    look("islands-of-a-friend");
    visit(island);
    waitFor("DigProgressView");
    run(0.5);
    look("islands-riot");
    tapOn("help");
    waitFor("DigHelpView");
    run(1);
    look("islands-guessing");
    const auto guess = [this] { engine().tap(the("own").worldBox().centre()); };
    // Guessing may take several rounds of three seconds; the limit of twenty keeps a game that
    // never ends from hanging the test.
    for (int rounds = 0; rounds < 20 && !isOpen(view::DIG_HELPOVER); ++rounds) {
        guess();
        run(3);
    }
    waitFor("Dig_HelpOver");
    run(0.5);
    look("islands-rescued");
    EXPECT_EQ(cache::Dig().getData().myHelpCount, 4);
    tapOn("outside");
    run(0.5);
    // Checked after the result is closed, in the list of the friend that is still cached.
    EXPECT_FALSE(cache::Dig().find(island)->riotState);
}

TEST_F(OnIslands, OnesOwnCallAgainAfterAVisit) {
    sail("veteran");
    tapOn("friends");
    waitFor("DigFriend");
    run(0.5);
    engine().tap(the<TableView>("people").cell(0)->find("visit")->worldBox().centre());
    waitUntil([] { return !cache::Dig().getIsSelf(); }, "a friend's islands");
    run(0.5);
    // The way home is tapped once and its answer lost, so the own islands have to be asked for
    // again after the line is back.
    loseAnswer([this] { tapOn("主页"); });
    waitUntil([] { return cache::Dig().getIsSelf(); }, "the own islands");
    // Counted from the own list again, no longer from the friend's.
    EXPECT_GT(cache::Dig().waiting(), 0);
}

}  // namespace
