// The war between two camps: who fights when, and what it brings.
#include "message/faction_war.hpp"

#include "message/mail.hpp"
#include "message/player.hpp"
#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "support/on_server.hpp"

namespace {

// Joins the war of two camps and follows it over hours and days by moving the clock, then compares
// matches, badges, points and letters. The fixture makes a player just old enough and starts at
// 21:00, while a war is on. Matches are not fought step by step here: the next request after a
// jump shows what happened in the hours between. The hours passed to goTo therefore decide how
// many matches a test expects.
class FactionWars : public OnServer {
protected:
    FactionWars() {
        player.role().roleLevel = openingLevel("faction_war");
        player.role().power = 10'000;
        goTo(21);
    }
    void goTo(std::int64_t hour) {  // the next time that the clock shows it
        // The start of today is found as the next midnight less a day. An hour that is past or is
        // exactly now means tomorrow: at 21:00, goTo(23) moves two hours on and goTo(20) moves 23.
        const std::int64_t now = GameServer::now(), midnight = nextMidnight(now) - aDay,
                           then = midnight + hour * anHour;
        engine.setWallTime(static_cast<double>(then > now ? then : then + aDay));
    }
    CampState state() { return caller.replyTo<CampReply>(CampAsk{}).as<CampReply>().state; }
    std::vector<MailRecord> letters() {
        return caller.replyTo<MailListReply>(MailListAsk{.stype = mail::news}).as<MailListReply>().mailInfos;
    }
};

TEST_F(FactionWars, SendEverybodyOutOnceAnHour) {
    EXPECT_EQ(state().selfUserInfo.camp, faction_war::none);
    const CampState joined = caller.replyTo<CampJoinReply>(CampJoinAsk{}).as<CampJoinReply>().state;
    EXPECT_EQ(status(CampJoinAsk{}), status::notHere);
    ASSERT_NE(joined.selfUserInfo.camp, faction_war::none);
    ASSERT_EQ(joined.matches.front().isOwn, 1);
    EXPECT_EQ(player.money(money::badges), joined.matches.front().badges);
    EXPECT_GT(joined.selfUserInfo.score, 0);

    goTo(23);
    const CampState later = state();
    // One on joining at 21:00 and one each at 22:00 and 23:00.
    EXPECT_EQ(std::ranges::count(later.matches, 1, &CampMatch::isOwn), 3);
    std::int64_t badges = 0;
    for (const CampMatch& match : later.matches) badges += match.badges;
    EXPECT_EQ(player.money(money::badges), badges);

    // Each can be watched by everybody, and ends as it did.
    for (const CampMatch& match : later.matches) {
        EXPECT_GT(std::max(match.sunPower, match.moonPower), 0);
        const auto seen = caller.replyTo<CampReplayReply>(CampReplayAsk{match.rId}).as<CampReplayReply>();
        // The report, seen from the side of the sun, must agree with the winner that was noted, or
        // the replay would show another fight.
        EXPECT_EQ(seen.fightReport.start > 0, match.winner == faction_war::sun);
        EXPECT_GT(match.streak, 0);
    }
    EXPECT_EQ(status(CampReplayAsk{Id64(9, 9)}), faction_war::forgotten);
}

TEST_F(FactionWars, PayWhenTheHornIsBlown) {
    ASSERT_EQ(status(CampJoinAsk{}), 0);
    goTo(20);
    const CampState over = state();
    EXPECT_EQ(over.timeStatu, 0);
    EXPECT_EQ(over.leftTime, 30 * aMinute);
    EXPECT_EQ(status(CampJoinAsk{}), status::notHere);
    const auto mails = letters();
    ASSERT_EQ(mails.size(), 1U);
    EXPECT_GE(mails[0].items.at(0).amount, 2 * over.selfUserInfo.score);
    // From 21:00 to 19:00 there are 23 matches, with at least three points each, which makes 69.
    EXPECT_GE(over.selfUserInfo.score, 23 * 3);

    // Then there is another one.
    engine.setWallTime(engine.wallTime() + 30 * aMinute);
    const CampState next = state();
    EXPECT_EQ(next.timeStatu, 1);
    EXPECT_EQ(next.selfUserInfo.camp, faction_war::none);
    EXPECT_EQ(next.selfUserInfo.score, 0);
    ASSERT_EQ(status(CampJoinAsk{}), 0);
    engine.setWallTime(engine.wallTime() + 9 * aDay);  // he forgets about it
    EXPECT_EQ(state().selfUserInfo.camp, faction_war::none);
    // Many wars have passed in nine days, but he joined just one of them, so one more letter
    // comes.
    EXPECT_EQ(letters().size(), 2U);
}

TEST_F(FactionWars, WaitForThoseWhoAreOldEnough) {
    player.role().roleLevel = openingLevel("faction_war") - 1;
    EXPECT_EQ(status(CampJoinAsk{}), status::notYet);
    EXPECT_EQ(player.property(property_index::REAND_CAMP), 0);
}

}  // namespace
