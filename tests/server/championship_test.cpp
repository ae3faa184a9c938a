// A week of the championship of all towns, as the server keeps it.
#include "message/championship.hpp"

#include <gmock/gmock.h>

#include "message/compare.hpp"
#include "message/mail.hpp"
#include "platform/calendar.hpp"
#include "support/on_server.hpp"

namespace {

using namespace championship;
using ::testing::SizeIs;

class ChampionshipWeek : public OnServer {
protected:
    // The clock is put one hour into a Monday, when the groups are still to fight. The player is
    // old enough to take part and has gold for his bets.
    ChampionshipWeek() {
        player.role().roleName = "ann";
        player.role().roleLevel = 60;
        player.earn(money::gold, 1'000'000);
        engine.setWallTime(static_cast<double>(nextMonday(GameServer::now()) + anHour));
    }
    // Nobody stands a chance against him.
    void becomeMighty() {
        player.give(231006001, 1);
        PackItem& item = player.state<Pack>().items.back();
        constexpr std::int64_t strength = 90'000'000;
        // Replaces all properties of the card at once. Its life is 100 x 90,000,000 =
        // 9,000,000,000, more than 32 bits hold.
        item.propertys = {{property_index::LV, 60},        {property_index::ATK, strength},
                          {property_index::DEF, strength}, {property_index::MAX_HP, 100 * strength},
                          {item_property::TEAM_SLOT, 1},   {item_property::GRID_CELL, 2}};
        player.setProperty(property_index::POWER, 1'000'000);
    }
    ChampionshipReply state() { return answer<ChampionshipReply>(ChampionshipAsk{}); }
    // nextTime is the number of seconds until the next state, so the clock lands just where it
    // begins and no state is skipped.
    ChampionshipReply goOn() {
        engine.setWallTime(engine.wallTime() + static_cast<double>(state().nextTime));
        return state();
    }
    // Goes on at least once. If the wanted state is already there, it runs on until that state
    // comes round again.
    void goOnTo(State wanted) {
        while (goOn().state != wanted) {}
    }
    // Seats count from 1; 0 means that he isn't among the finalists.
    std::int32_t seatOfAnn() {
        for (const Finalist& one : state().rankUkings)
            if (one.roleName == "ann") return one.index;
        return 0;
    }
};

TEST_F(ChampionshipWeek, AGroupIsLeftByItsBestAndSixteenByOne) {
    becomeMighty();
    const ChampionshipReply first = state();
    EXPECT_EQ(first.state, groups);
    EXPECT_GT(first.arrId, 0);
    EXPECT_THAT(first.rankUkings, SizeIs(0));
    const auto own = answer<ChampionshipGroupReply>(ChampionshipGroupAsk{1, 1});
    EXPECT_EQ(own.groupId, first.arrId);
    EXPECT_GT(own.selfRank, 0);
    EXPECT_GT(answer<ChampionshipGroupReply>(ChampionshipGroupAsk{0, 1}).maxPage, 10);
    EXPECT_EQ(status(ChampionshipGroupAsk{0, 1000}), status::notHere);

    std::int32_t left = seats;
    // 16, 8, 4 and 2 are left in turn, and each round has a time for bets and one for fights.
    for (; left > 1; left /= 2) {
        const ChampionshipReply before = goOn();
        EXPECT_EQ(before.state, bets);
        EXPECT_EQ(before.left(), left);
        // win holds the size of the round that a finalist has reached, so just as many must carry
        // this number as are left. The champion ends with 1.
        EXPECT_EQ(std::ranges::count(before.rankUkings, left, &Finalist::win), left);
        EXPECT_EQ(goOn().state, fights);
    }
    const ChampionshipReply end = goOn();
    EXPECT_EQ(end.state, decided);
    // The list counts from 0 and the seats from 1. at() also fails the test if he has no seat.
    EXPECT_EQ(end.rankUkings.at(static_cast<std::size_t>(seatOfAnn() - 1)).win, 1);
    EXPECT_TRUE(answer<WorshippedReply>(WorshippedAsk{}).tzzzName.ends_with(".ann"));
    EXPECT_THAT(answer<MailListReply>(MailListAsk{.stype = mail::news}).mailInfos, SizeIs(2)) << "for all, for him";

    const auto videos = answer<ChampionshipVideosReply>(ChampionshipVideosAsk{1, 1}).videoArrays;
    // At least one battle in the group and two in each of the four rounds: 1 + 4 x 2 = 9.
    ASSERT_GE(videos.size(), 9U) << "in the group, and twice in each round";
    EXPECT_GT(answer<ChampionshipReplayReply>(ChampionshipReplayAsk{videos[0].frId}).fightReport.bouts.size(), 0U);
    EXPECT_EQ(status(ChampionshipReplayAsk{Id64(9, 9)}), forgotten);
    const std::int32_t pages = answer<ChampionshipVideosReply>(ChampionshipVideosAsk{0, 1}).maxPage;
    // Walks through all pages, so that older battles are tried as well as the newest.
    for (std::int32_t page = 1; page <= pages; ++page)
        for (const auto& video : answer<ChampionshipVideosReply>(ChampionshipVideosAsk{0, page}).videoArrays)
            EXPECT_EQ(status(ChampionshipReplayAsk{video.frId}), 0) << "what is listed can be watched";
}

TEST_F(ChampionshipWeek, WhatAMatchOffersToWatchCanBeWatched) {
    goOnTo(decided);
    // Neighbours meet in the first round: 1 and 2, 3 and 4, up to the last two seats.
    for (std::int32_t seat = 1; seat < seats; seat += 2) {
        const auto battles = answer<MatchVideosReply>(MatchVideosAsk{seat, seat + 1}).videoArrays;
        EXPECT_GE(battles.size(), 2U) << "also those that are forgotten";
        // A battle that is forgotten stays in the list without an id; one that has an id must
        // still be there to watch.
        for (const ChampionshipVideo& battle : battles)
            EXPECT_TRUE(!battle.frId || status(ChampionshipReplayAsk{battle.frId}) == 0);
    }
}

TEST_F(ChampionshipWeek, WhoBetsRightHasTwiceAsMuch) {
    goOnTo(bets);
    const std::int64_t before = player.money(money::gold);
    // Seats 1 and 2 are a match, 3 and 4 the next, so 1 and 3 are no pair.
    EXPECT_EQ(status(PairAsk{1, 3}), status::notHere) << "they don't meet";
    EXPECT_EQ(status(ChampionshipBetAsk{1, 4}), status::wrongAmount);
    EXPECT_EQ(answer<ChampionshipBetReply>(ChampionshipBetAsk{1, 2}).jbIndex, 20'000);
    // The bet on seat 1 also closes the other side of the same match.
    EXPECT_EQ(status(ChampionshipBetAsk{2, 2}), status::usedUp) << "once for each match";
    EXPECT_EQ(status(ChampionshipBetAsk{3, 1}), 0);
    // 20,000 on seat 1 and 5,000 on seat 3; the refused asks took nothing.
    EXPECT_EQ(player.money(money::gold), before - 25'000);
    const auto pair = answer<PairReply>(PairAsk{1, 2});
    EXPECT_EQ(pair.jcAb, 1);
    EXPECT_EQ(pair.moneyJb, 20'000);
    EXPECT_EQ(goOn().state, fights);
    EXPECT_EQ(status(ChampionshipBetAsk{5, 1}), status::notHere) << "they are at it";

    const ChampionshipReply after = goOn();
    const auto letters = answer<MailListReply>(MailListAsk{.stype = mail::news}).mailInfos;
    // One letter for each bet, whether it was won or lost.
    ASSERT_THAT(letters, SizeIs(2));
    std::set<std::int64_t> paid;
    for (const MailRecord& letter : letters)
        for (const ItemEntry& item : letter.items) paid.insert(item.amount);
    // Who wins among sixteen reaches the last 8. The double sum must be there if he did and must
    // not be there if he didn't, so the test holds whoever wins: 2 x 20,000 here and 2 x 5,000
    // below.
    EXPECT_EQ(paid.contains(40'000), after.rankUkings[0].win == 8);
    EXPECT_EQ(paid.contains(10'000), after.rankUkings[2].win == 8);
}

TEST_F(ChampionshipWeek, ThoseWhoMeetHaveSomethingToSay) {
    becomeMighty();
    EXPECT_EQ(status(DeclareAsk{"hm"}), status::notHere) << "the groups fight";
    goOnTo(bets);
    // An odd seat meets the one after it and an even seat the one before: 7 meets 8, and 6 meets
    // 5.
    const std::int32_t own = seatOfAnn(), other = own % 2 ? own + 1 : own - 1;
    ASSERT_GT(own, 0);
    // Too long to be accepted. The time is right by now, so it isn't refused for the same reason
    // as the first one.
    EXPECT_NE(status(DeclareAsk{std::string(200, 'x')}), 0);
    EXPECT_EQ(status(DeclareAsk{"先吃饭"}), 0);
    const auto pair = answer<PairReply>(PairAsk{own, other});
    EXPECT_EQ(pair.tarAstr, "先吃饭");
    EXPECT_EQ(pair.selfAb, 1);
    EXPECT_EQ(status(ChampionshipBetAsk{own, 1}), status::notUsable) << "his own match";
    const auto sides =
        answer<CompareAcrossReply>(CompareAcrossAsk{CompareAcrossAsk::championship, Id64(own), Id64(other)});
    EXPECT_TRUE(sides.tarA.tarName.ends_with(".ann"));
}

TEST_F(ChampionshipWeek, TheChampionIsWorshippedOnceADay) {
    const std::int64_t before = player.money(money::gold);
    EXPECT_FALSE(answer<WorshippedReply>(WorshippedAsk{}).tzzzName.empty()) << "last week had one, too";
    EXPECT_EQ(answer<WorshipReply>(WorshipAsk{}).mbrs, 1);
    EXPECT_EQ(status(WorshipAsk{}), status::usedUp);
    // Paid once; the second ask of the day brought nothing.
    EXPECT_EQ(player.money(money::gold), before + 20'000);
    // Exactly one day later a new day has begun for the server, and he may do it again.
    engine.setWallTime(engine.wallTime() + aDay);
    EXPECT_EQ(status(WorshipAsk{}), 0);
}

TEST_F(ChampionshipWeek, NobodyWinsWhatWasFoughtBeforeHeCame) {
    becomeMighty();
    // Three days after Monday the groups are over, and only then does the player get his mark of
    // time.
    engine.setWallTime(engine.wallTime() + 3 * aDay);
    player.setProperty(property_index::ATT_40788, GameServer::now());
    EXPECT_EQ(state().arrId, 0) << "the groups have fought";
    // Strength alone would have made him champion, so his absence here comes from the time at
    // which he came.
    EXPECT_FALSE(answer<WorshippedReply>(WorshippedAsk{}).tzzzName.ends_with(".ann"));
    goOnTo(decided);
    EXPECT_EQ(seatOfAnn(), 0);
    // The step after the decision leads into the next week, where he is given a group again.
    EXPECT_GT(goOn().arrId, 0) << "next week he takes part";
}

}  // namespace
