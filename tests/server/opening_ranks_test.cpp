// The rankings of a server's first week, and others that are settled for everybody at once.
#include "message/opening_ranks.hpp"

#include "message/guild_race.hpp"
#include "message/races.hpp"
#include "message/title.hpp"
#include "server/event_ranks.hpp"
#include "server/guild.hpp"
#include "support/on_event_days.hpp"

namespace {

// Checks rankings that close on a set day and are then paid by letter. The player, ann, starts at
// level 20 and is raised or lowered around the closing, while the tests move the days on. Replies
// and letters then show whether the standing at the end was kept. Where a rival is needed, bob
// joins through a second Caller.
struct OpeningRanks : OnEventDays {
    void SetUp() override {
        player.role().roleName = "ann";
        player.reachLevel(20);
    }
    // Page 0 asks for the ranking that runs now, while 1 asks for the first one, even after it has
    // ended.
    OpeningRanksReply seen(std::int32_t page = 0) { return told<OpeningRanksReply>(OpeningRanksAsk{page}); }
};

TEST_F(OpeningRanks, FollowOneAnotherAndPayTheirFirstThreeOnce) {
    waitForClock(12);
    const OpeningRanksReply first = seen();
    EXPECT_EQ(first.reqType, 1);
    ASSERT_EQ(first.rankList.size(), 3U);
    EXPECT_GT(first.leftTime, aDay);
    EXPECT_EQ(fault<OpeningRanksReply>(OpeningRanksAsk{2}), status::notHere) << "not yet";
    EXPECT_EQ(fault<OpeningTargetReply>(OpeningTargetAsk{1}), status::notUsable);
    // Level 150 meets the first target. The mark goes to 1, the target can be taken once, and the
    // mark falls back to 0.
    player.reachLevel(150);
    EXPECT_EQ(mark(property_index::KAIFURANK_RED), 1);
    EXPECT_EQ(fault<OpeningTargetReply>(OpeningTargetAsk{1}), 0);
    EXPECT_EQ(fault<OpeningTargetReply>(OpeningTargetAsk{1}), status::usedUp);
    EXPECT_EQ(mark(property_index::KAIFURANK_RED), 0);
    EXPECT_EQ(seen().rankList.front().roleName, "ann");

    constexpr const char* letter = "开服榜上有名";
    pass(1);
    EXPECT_TRUE(letters(letter).empty()) << "the first lasts for two days";
    pass(1);
    EXPECT_EQ(letters(letter).size(), 1U);
    EXPECT_EQ(seen().reqType, 2);
    // Her level drops after the first ranking has closed. A page worked out anew from present
    // levels would no longer show her in front.
    player.setProperty(property_index::LV, 20);
    EXPECT_EQ(seen(1).rankList.front().roleName, "ann") << "what is over stays as it was";
    // Six more days lead from the third to the ninth, where no ranking runs any more and the first
    // has not paid again.
    for (int day = 4; day <= 9; ++day) pass(1);
    EXPECT_EQ(letters(letter).size(), 1U);
    EXPECT_EQ(fault<OpeningRanksReply>(OpeningRanksAsk{}), OpeningRanksReply::isOver);
}

TEST_F(OpeningRanks, ARaceHasOneWinnerWhoeverComesFirst) {
    Caller other(server);
    other.ask(AccountLoginAsk{.accountId = "bob", .serverId = 1});
    Player& bob = server.player("bob");
    bob.role().roleId = Id64(8);
    bob.role().roleName = "bob";
    other.replyTo<RoleLoginReply>(RoleLoginAsk{});
    player.reachLevel(150);
    bob.reachLevel(149);
    EXPECT_EQ(fault<PraiseReply>(PraiseAsk{RaceAsk::level, 1}), 0);
    // Praise looks at the level of the moment, so 29 is refused although she has just praised at
    // 150. She needs the 150 back to win the race below.
    player.setProperty(property_index::LV, 29);
    EXPECT_EQ(fault<PraiseReply>(PraiseAsk{RaceAsk::level, 1}), status::notYet) << "nobody praises below level 30";
    player.setProperty(property_index::LV, 150);

    pass(1);
    begin(bob, 1029);
    EXPECT_TRUE(letters("榜上有名").empty()) << "he begins anew, the others still race";
    // With the day before, seven days have gone by and the common race is settled, whatever bob's
    // own new start says.
    pass(6);
    ASSERT_EQ(letters("榜上有名").size(), 1U);
    EXPECT_FALSE(letters("第一名的称号").empty());
    const ItemEntries first = letters("榜上有名").front().items;
    // He passes ann's 150 after the race but before he is heard again. A place worked out at his
    // heartbeat would give him the first prize.
    bob.reachLevel(160);
    other.replyTo<HeartbeatReply>(HeartbeatAsk{});
    const auto his = other.replyTo<MailListReply>(MailListAsk{100, mail::news, 1}).as<MailListReply>().mailInfos;
    const auto prize = std::ranges::find(his, "榜上有名", &MailRecord::titleStr);
    ASSERT_NE(prize, his.end());
    EXPECT_NE(prize->items.front().mId, first.front().mId) << "he was the second when it ended";

    begin(bob, 1029);
    pass(8);
    other.replyTo<HeartbeatReply>(HeartbeatAsk{});
    EXPECT_EQ(letters("榜上有名").size(), 1U) << "those days were his alone";
}

// The first who is heard afterwards has grown by then.
TEST_F(OpeningRanks, StandAsTheyWereWhenTheyEnded) {
    Caller other(server);
    other.ask(AccountLoginAsk{.accountId = "bob", .serverId = 1});
    Player& bob = server.player("bob");
    bob.role().roleId = Id64(8);
    bob.role().roleName = "bob";
    other.replyTo<RoleLoginReply>(RoleLoginAsk{});
    player.reachLevel(150);
    bob.reachLevel(149);
    mark(property_index::KAIFURANK_RED);
    // The clock leaps over both endings at once, and the first request afterwards is the one that
    // raises bob to 160. His place must still be settled with 149.
    engine.setWallTime(engine.wallTime() + 9 * aDay);
    other.replyTo<CommandReply>(CommandAsk{"level 160"});
    // Without this growth the 149 further down would prove nothing.
    ASSERT_EQ(bob.level(), 160);

    const auto last = told<RaceReply>(RaceAsk{RaceAsk::level});
    EXPECT_EQ(last.remainTime, 0);
    EXPECT_EQ(last.rankList.at(0).playerName, "ann");
    EXPECT_EQ(last.rankList.at(1).value, 149);
    ASSERT_EQ(letters("榜上有名").size(), 1U);
    EXPECT_EQ(letters("榜上有名")[0].items,
              Table<RaceAwardRow>().find(RaceAwardRow::idOf(RaceAsk::level, 1))->awardList);
    EXPECT_EQ(letters("开服榜上有名").size(), 1U);
    EXPECT_EQ(letters("第一名的称号").size(), 1U) << "both rankings give the same";
}

// As far as somebody comes who looks in four times a day.
TEST_F(OpeningRanks, HaveAPlaceForWhoeverPlaysKeenly) {
    // The list takes its element type from the first pair, so the second needs no name. The
    // runner-up must be above level 33 on day 3 and above 41 on day 7.
    for (const auto& [day, level] : {std::pair(3, 38), {7, 46}}) {
        while (dayOfServer(server) < day) pass(1);
        player.setProperty(property_index::LV, level);
        const auto places = told<RaceReply>(RaceAsk{RaceAsk::level}).rankList;
        ASSERT_GT(places.size(), 3U);
        EXPECT_EQ(places.front().playerName, "ann") << day;
        EXPECT_GT(places[1].value, level - 5) << "others follow close behind";
    }
}

TEST_F(OpeningRanks, TargetsThatNobodyTookComeByMail) {
    player.reachLevel(40);
    EXPECT_EQ(mark(property_index::KAIFURANK_RED), 1);
    EXPECT_EQ(seen().targetSign, 0);
    // The seventh day still brings no letter for the target left untaken. It comes within the next
    // three days, after the rankings are over.
    pass(6);
    EXPECT_TRUE(letters("留在台阶上的礼物").empty());
    pass(3);
    ASSERT_EQ(letters("留在台阶上的礼物").size(), 1U);
    EXPECT_EQ(letters("留在台阶上的礼物").front().items.size(), 2U);
}

TEST_F(OpeningRanks, TheHighestFlagPaysAllItsMembers) {
    // Power of a billion is meant to lift the new guild over those already in the list.
    player.role().power = 1'000'000'000;
    foundGuild(player, "新旗", 1);
    const auto guilds = told<GuildRaceReply>(GuildRaceAsk{}).actGuildzbList;
    ASSERT_GT(guilds.size(), 3U);
    EXPECT_EQ(guilds.front().gName, "新旗");
    EXPECT_EQ(guilds.front().roleName, "ann");
    for (const RacingGuild& one : guilds) EXPECT_LT(one.gLevel, 4) << one.gName << " was there long before";
    pass(7);
    EXPECT_EQ(letters("最高的那面旗").size(), 1U);
    // Another day must not pay the same race again.
    pass(1);
    EXPECT_EQ(letters("最高的那面旗").size(), 1U);
}

}  // namespace
