// A season of duels with other towns: who meets whom, and what it brings.
#include "message/duels.hpp"

#include <gmock/gmock.h>

#include "message/mail.hpp"
#include "message/rules/extras.hpp"
#include "platform/calendar.hpp"
#include "server/inhabitants.hpp"
#include "support/on_server.hpp"

namespace {

using ::testing::SizeIs;

// Plays a week of duels through the server's own requests and checks scores, honour, awards and
// letters. The fixture makes a player old enough to travel and puts the clock at noon on a Monday.
// The helpers then move that clock or ask for the season, and what a test sees depends on the
// order of the two: a new week or a returned challenge shows in the next answer after the clock
// has moved. One player and one clock are shared by all steps of a test.
class DuelSeason : public OnServer {
protected:
    DuelSeason() {
        player.role().roleName = "ann";
        player.role().roleLevel = 45;
        player.role().vip = 10;
        player.earn(money::diamonds, 1000);
        engine.setWallTime(static_cast<double>(nextMonday(GameServer::now()) + 12 * anHour));
    }
    void pass(std::int64_t seconds) { engine.setWallTime(engine.wallTime() + static_cast<double>(seconds)); }
    DuelSeasonReply season() { return answer<DuelSeasonReply>(DuelSeasonAsk{}); }
    // Other news may lie in the same list, so just the two titles about duels are kept: one for
    // the final rank, one for awards that were not claimed.
    std::vector<MailRecord> lettersFromAbroad() {
        auto all = answer<MailListReply>(MailListAsk{.stype = mail::news}).mailInfos;
        std::erase_if(all, [](const MailRecord& one) {
            return one.titleStr != "海那边的名次" && one.titleStr != "落在码头的奖赏";
        });
        return all;
    }
    // The updates run first, because the property would otherwise still tell what was true before
    // the last fight or claim.
    std::int64_t awardsWaiting() {
        Updates::run(player);
        return player.property(property_index::CROSS_AWARDS);
    }
    void becomeMighty() {
        // It must be 64 bits wide: a hundredfold as MAX_HP it is 9,000,000,000, more than 32 bits
        // hold.
        constexpr std::int64_t strength = 90'000'000;
        player.give(231006001, 1);
        // This relies on the new item having been put last. The reference holds only while nothing
        // is added to or removed from the pack.
        PackItem& item = player.state<Pack>().items.back();
        item.propertys = {{property_index::LV, 60},        {property_index::ATK, strength},
                          {property_index::DEF, strength}, {property_index::MAX_HP, 100 * strength},
                          {item_property::TEAM_SLOT, 1},   {item_property::GRID_CELL, 2}};
    }
};

TEST_F(DuelSeason, VictoriesClimbAndArePaid) {
    becomeMighty();
    const DuelSeasonReply first = season();
    EXPECT_EQ(first.tip, 1);
    EXPECT_EQ(season().tip, 0) << "he knows by now";
    EXPECT_EQ(first.myInfo.group, 4) << "he has hardly any power";
    EXPECT_EQ(first.myInfo.rank, 0);
    ASSERT_THAT(first.vsList, SizeIs(4));
    std::set<Id64> different;
    for (const DuelOpponent& one : first.vsList) different.insert(one.crossRoleId);
    EXPECT_THAT(different, SizeIs(4));

    const std::int64_t honour = player.money(money::honour);
    // The declarators are evaluated from left to right, so the second opponent is fought before
    // the first. Together they bring 500 + 1500 = 2000.
    const auto ordinary = answer<DuelFightReply>(DuelFightAsk{2}), great = answer<DuelFightReply>(DuelFightAsk{1});
    EXPECT_EQ(ordinary.gotDuelScore, 500);
    EXPECT_EQ(great.gotDuelScore, 1500) << "who is far ahead counts threefold";
    EXPECT_EQ(player.money(money::honour), honour + ordinary.gotRy + great.gotRy);
    const DuelSeasonReply after = season();
    EXPECT_EQ(after.myInfo.duelScore, 2000);
    EXPECT_GT(after.myInfo.rank, 0);
    EXPECT_EQ(after.chalengeCount, 8);
    EXPECT_THAT(answer<DuelRecordsReply>(DuelRecordsAsk{}).records, SizeIs(2));

    EXPECT_EQ(status(DuelAwardsAsk{DuelAwardsAsk::claim, 1}), status::notHere) << "ten are needed";
    // Two victories are there already, so eight more make ten. They also use up the eight
    // challenges left, as the clock stands still and none comes back.
    for (int wins = 2; wins < 10; ++wins) answer<DuelFightReply>(DuelFightAsk{1});
    EXPECT_EQ(status(DuelFightAsk{1}), status::usedUp);
    EXPECT_EQ(awardsWaiting(), 1);
    // Read after the last fight, so that the difference below is the award alone and not the
    // honour of the duels.
    const std::int64_t before = player.money(money::honour);
    EXPECT_EQ(answer<DuelAwardsReply>(DuelAwardsAsk{DuelAwardsAsk::claim, 1}).signMap.at(1), 1);
    EXPECT_EQ(status(DuelAwardsAsk{DuelAwardsAsk::claim, 1}), status::notHere) << "once";
    EXPECT_EQ(player.money(money::honour), before + 2000);
    EXPECT_EQ(awardsWaiting(), 0);

    // On Sunday evening it is over, and the next day begins with nothing.
    engine.setWallTime(static_cast<double>(nextMonday(GameServer::now()) - anHour));
    const DuelSeasonReply over = season();
    EXPECT_EQ(over.calcLeftTime, 0);
    EXPECT_EQ(status(DuelFightAsk{1}), status::notHere);
    // The comparison becomes a size of 1 or 0: rank 10 expects one letter, rank 11 none. The award
    // for ten victories was claimed, so no letter about it is added.
    EXPECT_THAT(lettersFromAbroad(), SizeIs(over.myInfo.rank <= 10));
    pass(anHour);
    const DuelSeasonReply next = season();
    EXPECT_GT(next.calcLeftTime, 0);
    EXPECT_EQ(next.myInfo.duelScore, 0);
    EXPECT_EQ(next.chalengeCount, 10);
}

TEST_F(DuelSeason, TheFirstOfAGroupIsPaidHoweverLateHeComesBack) {
    becomeMighty();
    season();
    // A round takes ten hours, in which the ten spent challenges come back, one an hour. Six
    // rounds are 60 hours, from Monday noon to midnight before Thursday, well within the week.
    for (int day = 0; day < 6; ++day) {
        for (int wins = 0; wins < 10; ++wins) answer<DuelFightReply>(DuelFightAsk{1});
        pass(10 * anHour);
    }
    ASSERT_EQ(season().myInfo.rank, 1);
    // Takes the first of six awards that sixty victories have earned, which leaves five for the
    // letter.
    ASSERT_EQ(status(DuelAwardsAsk{DuelAwardsAsk::claim, 1}), 0);
    pass(30 * aDay);
    season();
    const auto letters = lettersFromAbroad();
    ASSERT_THAT(letters, SizeIs(2));
    EXPECT_EQ(letters[1].items.at(0).amount, 15000);
    ASSERT_THAT(letters[0].items, SizeIs(1));
    EXPECT_EQ(letters[0].items[0].amount, 5 * 2000) << "for sixty victories, without what he has claimed";
    // Asking again must not send the letters a second time.
    season();
    EXPECT_THAT(lettersFromAbroad(), SizeIs(2));
}

TEST_F(DuelSeason, ChallengesComeBackAndAreSold) {
    season();
    EXPECT_EQ(status(BuyChallengeAsk{}), status::notUsable) << "none is missing";
    const auto lost = answer<DuelFightReply>(DuelFightAsk{1});
    EXPECT_LE(lost.fightReport.start, 0);
    EXPECT_EQ(lost.gotDuelScore, 0);
    EXPECT_GT(lost.gotRy, 0);
    // A second defeat leaves eight challenges. One is bought, which makes nine, and the hour that
    // passes below brings the tenth.
    answer<DuelFightReply>(DuelFightAsk{1});
    const std::int64_t before = player.money(money::diamonds);
    EXPECT_EQ(answer<BuyChallengeReply>(BuyChallengeAsk{}).chalengeCount, 9);
    EXPECT_EQ(player.money(money::diamonds), before - 10);
    pass(anHour);
    EXPECT_EQ(season().chalengeCount, 10);
    EXPECT_EQ(priceOf(Extra::duel, 5), 20);
    EXPECT_EQ(priceOf(Extra::duel, 11), 30);

    // One challenge must be missing again, or the refusal would be notUsable, as at the start,
    // instead of tooFewDiamonds.
    answer<DuelFightReply>(DuelFightAsk{1});
    player.pay(money::diamonds, player.money(money::diamonds));
    EXPECT_EQ(status(BuyChallengeAsk{}), status::tooFewDiamonds);
}

TEST_F(DuelSeason, OthersComeAfterAWhile) {
    season();
    EXPECT_EQ(status(DuelOpponentsAsk{}), status::notYet);
    pass(5);
    EXPECT_EQ(status(DuelOpponentsAsk{}), 0);
    player.role().roleLevel = 39;
    EXPECT_EQ(status(DuelSeasonAsk{}), status::notYet) << "too young to travel";
}

}  // namespace
