// The calendar over sixty days, for whoever comes and goes.
#include <gmock/gmock.h>

#include "message/rules/sign_in.hpp"
#include "server/bag.hpp"
#include "server/server.hpp"
#include "support/on_server.hpp"

namespace {

using ::testing::ElementsAre;

// Claims go through the server, while the badge is read straight from the player's properties. The
// base class is constructed first, so the player is there when the constructor uses it.
class Calendar : public OnServer {
protected:
    Calendar() { NewPlayers::run(player); }

    void pass(int days) { engine.setWallTime(engine.wallTime() + days * 86'400); }
    SignInReply page() { return caller.replyTo<SignInReply>(SignInAsk{}).as<SignInReply>(); }
    int claim(std::int32_t day) { return status(SignInClaimAsk{SignInClaimAsk::ofDay, day}); }
    int claimStreak() { return status(SignInClaimAsk{SignInClaimAsk::ofStreak}); }
    bool isMarked() { return player.property(property_index::REAND_QIAODAO) > 0; }

    static constexpr int nothingWaits = SignInClaimReply::nothingWaits;
};

// What all pages up to there are worth, of one kind.
std::int64_t worth(std::int32_t pages, ItemId item) {
    std::int64_t sum = 0;
    // Visits go beyond one calendar: the page with index 30 is the 31st visit and wraps to day 1
    // again.
    for (std::int32_t page = 0; page < pages; ++page)
        for (const ItemEntry& award : signInDays().find(page % 30 + 1)->awards)
            if (award.mId == item) sum += award.amount;
    return sum;
}

TEST_F(Calendar, GivesEachPageOnceToWhoeverComes) {
    constexpr ItemId tickets = 221015001;
    struct Case {
        const char* who;
        bool (*comes)(int day);
    };
    const Case cases[] = {{"each day", [](int) { return true; }},
                          {"now and then", [](int day) { return day % 3 == 0 || day % 7 == 0; }},
                          {"again after a month", [](int day) { return day < 10 || day > 40; }}};
    for (const auto& [who, comes] : cases) {
        SCOPED_TRACE(who);
        player.state<Pack>().items.clear();
        const std::int32_t first = page().currDay;
        // Each of the three has to begin on the first page; the loop at the end of the previous
        // case sees to that.
        ASSERT_EQ(first, 1);
        std::int32_t visits = 0;
        // The day passes in the loop's own step, so it also passes when a visitor stays away and
        // the body is left early.
        for (int day = 0; day < 60; ++day, pass(1)) {
            if (!comes(day)) continue;
            const SignInReply now = page();
            // The page follows the visits and not the days: whoever stays away for a month finds
            // the next page where he left off.
            EXPECT_EQ(now.currDay, visits % 30 + 1) << "no page is lost";
            EXPECT_TRUE(isMarked());
            EXPECT_EQ(claim(now.currDay + 1), nothingWaits);
            EXPECT_EQ(claim(now.currDay), 0);
            EXPECT_EQ(claim(now.currDay), nothingWaits);
            ++visits;
            EXPECT_EQ(player.held(tickets), worth(visits, tickets));
        }
        // Turns the pages until the first one is there and not yet taken, which is the start the
        // next case needs.
        for (; page().currDay != 1 || page().awardState == SignInReply::taken; pass(1)) claim(page().currDay);
        pass(2);
    }
}

TEST_F(Calendar, PaysForDaysWithoutAGap) {
    for (int day = 1; day <= 4; ++day, pass(1)) {
        EXPECT_EQ(claimStreak(), nothingWaits) << day;
        claim(day);
        EXPECT_EQ(page().seqDay, day);
        // The badge announces the streak on the third day alone. On the fourth the claim still
        // pays, but nothing points to it.
        EXPECT_EQ(isMarked(), day == 3);
        EXPECT_EQ(claimStreak(), day < 3 ? nothingWaits : 0);
        EXPECT_FALSE(isMarked());
    }
    // The loop has already moved on to the fifth day; this skips it without a claim and so breaks
    // the streak. The page itself is kept, which is why the claims go on with 5.
    pass(1);
    EXPECT_EQ(page().seqDay, 0);
    for (int day = 5; day <= 7; ++day, pass(1)) claim(day);
    EXPECT_EQ(claimStreak(), 0) << "three days again, and they are new ones";
}

TEST_F(Calendar, KeepsTheSecondHelpingForAHigherLevel) {
    const auto stones = [&] { return player.held(221033002); };
    claim(1);
    pass(1);
    const auto alone =
        caller.replyTo<SignInClaimReply>(SignInClaimAsk{SignInClaimAsk::ofDay, 2}).as<SignInClaimReply>();
    EXPECT_EQ(alone.isDouble, 0);
    EXPECT_EQ(stones(), 50);
    EXPECT_THAT(page().vipNotGetAwardList, ElementsAre(2));
    // The second helping of 50 stays on the list but cannot be had at this level. At level 3 the
    // same claim brings it, which makes 100, and then the page is done.
    EXPECT_EQ(claim(2), nothingWaits);
    player.setProperty(property_index::VIPLV, 3);
    EXPECT_EQ(claim(2), 0);
    EXPECT_EQ(claim(2), nothingWaits);
    EXPECT_EQ(stones(), 100);
    for (int day = 3; day <= 4; ++day) pass(1), claim(day);
    pass(1);
    const auto both = caller.replyTo<SignInClaimReply>(SignInClaimAsk{SignInClaimAsk::ofDay, 5}).as<SignInClaimReply>();
    EXPECT_EQ(both.isDouble, 1);
    EXPECT_EQ(both.items.front().amount, 2 * signInDays().find(5)->awards.front().amount);
    EXPECT_THAT(page().vipNotGetAwardList, ElementsAre());
}

TEST_F(Calendar, NeedsRoomForBothHelpings) {
    constexpr ItemId sword = 112023001;
    constexpr std::int32_t helmet = 30;  // a page
    player.setProperty(property_index::VIPLV, 6);
    for (; page().currDay < helmet; pass(1)) claim(page().currDay);
    while (hasRoom(player)) player.give(sword, 1);
    // Leaves one free place, too few for a page that pays twice at this level. The refusal must
    // not use up the page, since the same claim succeeds with a second place.
    player.take(sword, 1);
    EXPECT_EQ(claim(helmet), status::bagFull);
    player.take(sword, 1);
    EXPECT_EQ(claim(helmet), 0);
}

}  // namespace
