// Diamonds that come out of the ice as more.
#include "message/diamond_ice.hpp"

#include "support/on_event_days.hpp"

namespace {

// An exchange gives back more diamonds than it takes, and each one has to wait longer than the
// last. The test walks through the four of a day, checks just before and just after each wait, and
// then sees the count start again the next day.
class DiamondIce : public OnEventDays {
protected:
    int exchange() { return fault<DiamondIceReply>(DiamondIceExchangeAsk{}); }
    DiamondIceReply seen() { return told<DiamondIceReply>(DiamondIceAsk{}); }
};

TEST_F(DiamondIce, NeedsItsTime) {
    EXPECT_EQ(exchange(), status::notHere);
    pass(7);
    // Beginning at ten leaves room for all the waits, almost six hours, before midnight starts a
    // new count.
    waitForClock(10);
    const std::int32_t day = seen().day;
    player.earn(money::diamonds, 200 - player.money(money::diamonds));
    for (const int minutes : {5, 15, 30}) {
        EXPECT_EQ(exchange(), 0);
        EXPECT_EQ(exchange(), status::notYet);
        // Two seconds early it is still refused, and three seconds later the wait is over by one.
        wait(minutes * aMinute - 2);
        EXPECT_EQ(exchange(), status::notYet);
        wait(3);
    }
    EXPECT_EQ(exchange(), 0);
    // The gain of four exchanges depends on which day of the activity it is, so the day was read
    // before the first.
    EXPECT_EQ(player.money(money::diamonds), 200 + (day == 1 ? 38 : 43));
    wait(5 * anHour);
    EXPECT_EQ(exchange(), status::notYet) << "that was all for today";
    // After the last exchange the time left runs to midnight. One second of rounding is allowed.
    EXPECT_NEAR(seen().remainTime, nextMidnight(GameServer::now()) - GameServer::now(), 1);
    pass(1);
    EXPECT_EQ(seen().count, 0);
    EXPECT_EQ(seen().remainTime, 0);
}

}  // namespace
