// A week of the tournament, as the server keeps it.
#include "server/tournament.hpp"

#include <gmock/gmock.h>

#include "message/mail.hpp"
#include "message/rules/tournament.hpp"
#include "message/title.hpp"
#include "message/tournament.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/inhabitants.hpp"
#include "support/on_server.hpp"

namespace {

using namespace tournament;
using ::testing::Contains;
using ::testing::IsSupersetOf;
using ::testing::Not;
using ::testing::SizeIs;

// The fixture moves the tournament's own clock and leaves the rest to the server, which catches up
// on its phases when a client asks. That is why tests that look at letters or at open bets call
// state() after goOn(): until then the matches in between need not have been fought.
class TournamentWeek : public OnServer {
protected:
    // Level 30 is high enough to bet and to buy. BeginnersNeitherBetNorBuy lowers it to 10 and is
    // refused both.
    TournamentWeek() {
        player.role().roleName = "ann";
        player.setProperty(property_index::LV, 30);
    }
    // To the next phase, as hours would do it.
    void goOn(int phases = 1) {
        // Adding just what is left of the present phase lands on the start of the next. now() is
        // asked again in each pass, because the time left depends on where the last step has
        // brought the clock.
        for (; phases > 0; --phases) server.world.of<Tournament>().ahead += server.world.of<Tournament>().now().left;
    }
    bool waits(std::int32_t property) {
        // The property is worked out by the updates. Read without them, it would still tell what
        // was true at an earlier run.
        Updates::run(player);
        return player.property(property) > 0;
    }
    TournamentReply state() { return answer<TournamentReply>(TournamentAsk{}); }
    // Nine steps lead from the call for fighters to the decision: one to the draw, one to the
    // groups, three times two for bets and fights, and one to the end. The last state() makes the
    // server fight it all out, so that title and letters are there when win() returns.
    void win() {
        becomeMighty();
        status(SignUpAsk{});
        goOn(9);
        state();
    }
    // The stage is derived from the number of the match alone. Matches within a group give 16.
    static std::int32_t stageOf(const TournamentMatch& match) { return leftIn(match.frIndex); }
    std::vector<std::string> letters() {
        std::vector<std::string> titles;
        // Titles that occur twice stay in the list twice, since one test counts how often the same
        // letter has come.
        for (const MailRecord& mail : answer<MailListReply>(MailListAsk{.stype = mail::news}).mailInfos)
            titles.push_back(mail.titleStr);
        return titles;
    }
    // Nobody stands a chance against him.
    void becomeMighty() {
        // The card must have found room in the pack, for the search below is dereferenced without
        // a look at its result.
        player.give(231006001, 1);
        PackItem& item = *std::ranges::find(player.state<Pack>().items, 231006001, &PackItem::mId);
        constexpr std::int64_t strength = 90'000'000;
        // The whole set of properties is replaced, so nothing that the card was given with
        // remains. Slot and cell put it into the line-up; without them its strength would not
        // fight. The life is 100 times 90,000,000, that is 9,000,000,000, which needs 64 bits.
        item.propertys = {{property_index::LV, 60},        {property_index::ATK, strength},
                          {property_index::DEF, strength}, {property_index::MAX_HP, 100 * strength},
                          {item_property::TEAM_SLOT, 1},   {item_property::GRID_CELL, 2}};
        // Power is a property of the player, set here by hand beside the strength of the card.
        player.setProperty(property_index::POWER, 100'000);
    }
};

TEST_F(TournamentWeek, GoesFromTheCallForFightersToTheChampion) {
    becomeMighty();
    // A new server starts in the open phase and already has a champion to show, which is why one
    // user is listed before anybody has fought.
    EXPECT_EQ(state().dsState, open);
    EXPECT_THAT(state().users, SizeIs(1)) << "last week had a champion, too";
    EXPECT_TRUE(waits(property_index::REAND_XUNSHOUBAOMING));
    EXPECT_EQ(status(SignUpAsk{}), 0);
    EXPECT_EQ(state().dsState, signedUp);
    EXPECT_FALSE(waits(property_index::REAND_XUNSHOUBAOMING));
    EXPECT_EQ(status(SignUpAsk{}), status::notHere) << "once";

    goOn();
    EXPECT_EQ(state().dsState, drawing);
    // The groups can be asked for once they fight; during the draw the request is refused.
    EXPECT_EQ(status(TournamentGroupAsk{1}), status::notYet);
    goOn();
    EXPECT_EQ(state().dsState, groupsFight);
    const auto group = answer<TournamentGroupReply>(TournamentGroupAsk{1});
    EXPECT_GT(group.selfRank, 0);
    EXPECT_GT(group.maxPage, 1);

    std::size_t left = 8;
    // The check of bets + 1 relies on the order of State: the fight for a round comes directly
    // after its bets.
    for (const State bets : {betsOnEight, betsOnFour, betsOnTwo}) {
        goOn();
        EXPECT_EQ(state().dsState, bets);
        EXPECT_THAT(state().users, SizeIs(left));
        goOn();
        EXPECT_EQ(state().dsState, bets + 1);
        // Whoever loses is out, so the next bets are on half as many: 8, then 4, then 2.
        left /= 2;
    }
    goOn();
    EXPECT_EQ(state().dsState, decided);
    const auto champion = answer<ChampionReply>(ChampionAsk{});
    EXPECT_EQ(champion.roleName, "ann");
    EXPECT_EQ(champion.flag, 1);
    const auto videos = answer<TournamentVideosReply>(TournamentVideosAsk{player.role().roleId});
    // The champion has won three matches after his group, from 8 to 4, from 4 to 2 and the final.
    // All his others must be of stage 16, and the next check makes sure that there is at least one
    // of these.
    EXPECT_EQ(std::ranges::count(videos.selfVideo, 16, stageOf), std::ssize(videos.selfVideo) - 3) << "in his group";
    EXPECT_GT(videos.selfVideo.size(), 3);
    // Four matches among eight, two among four and the final make seven.
    EXPECT_THAT(videos.videoArrays, SizeIs(7));
    const auto battle = answer<TournamentReplayReply>(TournamentReplayAsk{videos.selfVideo.back().videoId});
    EXPECT_FALSE(battle.fightReport.bouts.empty());
    // The tenth step closes the circle: sign-up is open again, and the one user shown is now the
    // champion of the week just fought.
    goOn();
    EXPECT_EQ(state().dsState, open);
    EXPECT_EQ(state().users.front().roleName, "ann");
}

TEST_F(TournamentWeek, WhoeverSignsUpFightsInHisGroup) {
    status(SignUpAsk{});
    // Without becomeMighty() he is not expected among the eight. Three steps lead to the first
    // bets, when the groups are through, and the six after that to the decision.
    goOn(3);
    EXPECT_THAT(state().users, SizeIs(8));
    // The seats follow from this order, strongest first, so a bet on the first against the eighth
    // is one on the strong against the weak.
    EXPECT_TRUE(std::ranges::is_sorted(server.world.of<Tournament>().left, std::greater(), &Entrant::power));
    const auto own = answer<TournamentVideosReply>(TournamentVideosAsk{player.role().roleId}).selfVideo;
    ASSERT_FALSE(own.empty()) << "the weakest, too, has a try";
    EXPECT_EQ(stageOf(own.front()), 16);
    goOn(6);
    state();
    EXPECT_THAT(letters(), IsSupersetOf({"谢谢你来打架", "大会结束了"}));
    EXPECT_EQ(player.money(money::gold), 0) << "it is in the letter";
}

TEST_F(TournamentWeek, NobodyIsOfferedAMatchThatIsForgotten) {
    goOn(9);
    state();
    const auto watched = [&] { return answer<TournamentVideosReply>(TournamentVideosAsk{}).videoArrays; };
    for (const TournamentMatch& match : watched()) EXPECT_NE(match.win, TournamentMatch::unseen);
    // A copy, taken before the kept matches are cleared, to compare with what the server still
    // tells.
    const std::vector<Fought> fought = server.world.of<Tournament>().fought;
    server.world.of<Tournament>().matches.kept.clear();
    const auto left = watched();
    ASSERT_THAT(left, SizeIs(7));
    for (const TournamentMatch& match : left) {
        // With the fight itself gone, the list still has its seven matches, made up from the
        // results: the winner stands on side A, and the match is marked as unseen.
        EXPECT_EQ(match.win, TournamentMatch::unseen);
        const auto one = std::ranges::find(fought, match.frIndex, &Fought::number);
        EXPECT_EQ(match.roleAName, one->winner().name);
    }
}

TEST_F(TournamentWeek, TheWinnerHasATitleAndALetter) {
    win();
    EXPECT_THAT(letters(), IsSupersetOf({"钟响了，站着的是你", "大会结束了"}));
    EXPECT_THAT(letters(), Not(Contains("谢谢你来打架")));
    EXPECT_EQ(answer<TitleListReply>(TitleListAsk{}).titles.front().titleId, title_id::champion);
    // The letters of the first week stay in the box, so the second victory shows as one more and
    // not as a mere presence.
    const auto first = std::ranges::count(letters(), "钟响了，站着的是你");
    goOn();
    // The new week needs a sign-up of its own, while the mighty card is still in the line-up.
    status(SignUpAsk{});
    goOn(9);
    state();
    EXPECT_EQ(std::ranges::count(letters(), "钟响了，站着的是你"), first + 1) << "once more";
}

TEST_F(TournamentWeek, IsFoughtOutWhereNobodyHasAsked) {
    status(SignUpAsk{});
    // Two whole weeks of ten steps and one more, with no request in between. The single state()
    // has to catch up on both, and the reign must belong to the week just before the present one.
    goOn(21);
    EXPECT_EQ(state().dsState, drawing);
    EXPECT_EQ(server.world.of<Tournament>().reign.season, server.world.of<Tournament>().season - 1);
}

TEST_F(TournamentWeek, BeginsAnewAfterShorterOnes) {
    state();
    Tournament& all = server.world.of<Tournament>();
    const std::int64_t season = all.season;
    // A stored week that lies ahead of the clock, as it would after weeks of another length. The
    // server must return to the week that the clock tells, and not wait a thousand weeks for it.
    all.season += 1000;
    all.phase = 10;
    EXPECT_EQ(state().dsState, open);
    EXPECT_EQ(all.season, season);
}

TEST_F(TournamentWeek, PaysThoseWhoBetOnTheRightOne) {
    player.earn(money::gold, 100'000);
    goOn(3);
    const std::vector<Contestant> seats = state().users;
    // Seats count from 1 here, while the vector counts from 0. The first meets the eighth, so
    // seats[0] and seats[7] below are the two sides of one match.
    EXPECT_EQ(status(TournamentOddsAsk{1, 2}), status::notHere) << "they do not meet";
    auto odds = answer<TournamentOddsReply>(TournamentOddsAsk{1, 8});
    EXPECT_GT(odds.bPl, odds.aPl);
    EXPECT_EQ(odds.awards.at(2), 10'000);
    EXPECT_EQ(odds.winIndex, 0);
    const std::int64_t before = player.money(money::gold);
    // The first number picks the stake: 2 costs 10,000 gold, as the awards have just told, and 4
    // is no stake at all.
    EXPECT_EQ(status(TournamentBetAsk{4, seats[0].roleId}), status::wrongAmount);
    EXPECT_EQ(status(TournamentBetAsk{2, Id64(99)}), status::notHere);
    EXPECT_EQ(status(TournamentBetAsk{2, seats[0].roleId}), 0);
    EXPECT_EQ(status(TournamentBetAsk{2, seats[7].roleId}), status::usedUp) << "one for each match";
    // The three refused bets have cost nothing; just the accepted one is paid.
    EXPECT_EQ(player.money(money::gold), before - 10'000);
    odds = answer<TournamentOddsReply>(TournamentOddsAsk{1, 8});
    EXPECT_EQ(odds.winIndex, 1);
    EXPECT_EQ(odds.atype, 2);
    goOn();
    state();
    EXPECT_EQ(status(TournamentBetAsk{1, seats[1].roleId}), status::notHere) << "they are fighting";
    // A bet stays open while its match is being fought, and is settled when the next phase begins.
    EXPECT_THAT(server.world.of<Tournament>().guesses.open, SizeIs(1));
    goOn();
    state();
    EXPECT_TRUE(server.world.of<Tournament>().guesses.open.empty());
}

TEST_F(TournamentWeek, TheChampionThanksThosePraisingHim) {
    becomeMighty();
    status(SignUpAsk{});
    goOn(9);
    EXPECT_EQ(answer<ChampionReply>(ChampionAsk{}).isZan, 0);
    EXPECT_TRUE(waits(property_index::REAND_XUNSHOUWANGSET));
    EXPECT_EQ(status(ChooseThanksAsk{2, 1}), status::tooFewDiamonds);
    player.earn(money::diamonds, 200);
    // The first number is the choice of thanks, the second the day of the reign. Day 2 cannot be
    // chosen before day 1.
    EXPECT_EQ(status(ChooseThanksAsk{2, 2}), status::notHere) << "day after day";
    EXPECT_EQ(status(ChooseThanksAsk{2, 1}), 0);
    EXPECT_EQ(player.held(221023055), 1);
    EXPECT_FALSE(waits(property_index::REAND_XUNSHOUWANG));
    EXPECT_EQ(status(PraiseChampionAsk{}), status::notHere) << "not himself";
    Caller another(server);
    another.ask(AccountLoginAsk{.accountId = "bob", .serverId = 1});
    Player& bob = server.player("bob");
    // Bob has just logged in and has made no role, so he is given an id that differs from the
    // champion's.
    bob.role().roleId = Id64(8);
    const std::int64_t before = bob.money(money::gold);
    EXPECT_EQ(another.replyTo<PraiseChampionReply>(PraiseChampionAsk{}).status, 0);
    EXPECT_EQ(bob.money(money::gold), before + 20'000);
    EXPECT_EQ(another.replyTo<PraiseChampionReply>(PraiseChampionAsk{}).status, status::usedUp) << "until tomorrow";
    for (std::int32_t day = 2; day <= reign; ++day) EXPECT_EQ(status(ChooseThanksAsk{1, day}), 0);
    EXPECT_FALSE(waits(property_index::REAND_XUNSHOUWANGSET));
    EXPECT_EQ(status(ChooseThanksAsk{1, 6}), status::notUsable);
    // Moving the start of the reign back stands in for waiting. Days count from 1, so after as
    // many days as a reign lasts the current one is reign + 1.
    server.world.of<Tournament>().reign.since -= reign * aDay;
    EXPECT_EQ(answer<ChampionDaysReply>(ChampionDaysAsk{}).currDay, reign + 1);
}

TEST_F(TournamentWeek, EachPlaceHasItsShop) {
    player.earn(money::badges, 100'000);
    EXPECT_EQ(status(TournamentBuyAsk{1}), forOthers);
    EXPECT_EQ(status(TournamentBuyAsk{38}), 0);
    EXPECT_EQ(status(TournamentBuyAsk{38}), boughtAlready);
    const auto shop = answer<TournamentShopReply>(TournamentShopAsk{5});
    EXPECT_THAT(shop.shopList, SizeIs(8));
    // The list maps the number of the goods to how many of them he has bought.
    EXPECT_EQ(shop.shopList.at(38), 1);
    EXPECT_EQ(shop.vqntRank, 0);
}

TEST_F(TournamentWeek, TheChampionBuysForHalf) {
    win();
    EXPECT_EQ(answer<TournamentShopReply>(TournamentShopAsk{1}).vqntRank, 1);
    // Goods 38 are sold to those without a place, and the champion has one. Goods 6 are for him.
    EXPECT_EQ(status(TournamentBuyAsk{38}), forOthers);
    EXPECT_EQ(status(TournamentBuyAsk{6}), status::tooFewBadges);
    player.earn(money::badges, 300);
    player.earn(money::diamonds, 200);
    while (hasRoom(player)) player.give(112023001, 1);
    EXPECT_EQ(status(TournamentBuyAsk{6}), status::bagFull);
    EXPECT_EQ(status(ChooseThanksAsk{2, 1}), status::bagFull);
    // Neither refusal may take a payment: 300 badges and 200 diamonds are still 500.
    EXPECT_EQ(player.money(money::badges) + player.money(money::diamonds), 500);
    player.take(112023001, 5);
    EXPECT_EQ(status(TournamentBuyAsk{6}), 0);
    EXPECT_EQ(player.money(money::badges), 100);
    // Ten steps are one whole week, which he sits out. He loses his place with it, so goods 38 are
    // open to him again.
    goOn(10);
    state();
    player.earn(money::badges, 300);
    EXPECT_EQ(status(TournamentBuyAsk{38}), 0) << "a new champion, and new goods";
}

TEST_F(TournamentWeek, BeginnersNeitherBetNorBuy) {
    // Gold and badges are plentiful, so that it is the level that refuses him and not his purse.
    player.earn(money::gold, 100'000);
    player.earn(money::badges, 100'000);
    player.setProperty(property_index::LV, 10);
    goOn(3);
    const std::vector<Contestant> seats = state().users;
    EXPECT_NE(status(TournamentBetAsk{1, seats[0].roleId}), 0);
    EXPECT_NE(status(TournamentBuyAsk{38}), 0);
    EXPECT_EQ(player.money(money::gold), 100'000);
}

}  // namespace
