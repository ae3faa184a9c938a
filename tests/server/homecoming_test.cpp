// Those who were away and come back.
#include "message/homecoming.hpp"

#include <gmock/gmock.h>

#include "server/deeds.hpp"
#include "server/recharge.hpp"
#include "support/on_event_days.hpp"

namespace {

using namespace property_index;
using ::testing::ElementsAre;

// Both helpers build the Ask from the page type, so gifts, tasks, recharge and shop can be claimed
// and read in the same way. What take returns is a status, and 0 means that the claim went
// through.
class Homecoming : public OnEventDays {
protected:
    static constexpr std::int32_t twoWins = 1001;
    template <class Page>
    int take(std::int32_t row, std::int32_t times = 1) {
        return fault<typename Page::Reply>(typename Page::Ask{Page::Ask::claim, row, times});
    }
    template <class Page>
    typename Page::Reply seen() {
        return told<typename Page::Reply>(typename Page::Ask{});
    }
};

// An absence counts one day less than pass is given: 31 becomes offLineDay 30, so 3 leaves two
// days, which isn't enough.
TEST_F(Homecoming, BeginsAfterThreeDaysAway) {
    for (const int days : {1, 3}) {
        pass(days);
        EXPECT_EQ(mark(OLDMAN_OPEN), 0) << days;
        EXPECT_EQ(take<HomecomingGifts>(1001), status::notHere);
    }
    pass(31);
    EXPECT_EQ(mark(OLDMAN_OPEN), 1);
    EXPECT_EQ(mark(OLDPLAYER), 1);
    EXPECT_EQ(seen<HomecomingTasks>().offLineDay, 30);
    pass(7);
    EXPECT_EQ(mark(OLDMAN_OPEN), 1) << "away again, and back again";
    pass(1);
    // The second absence began the homecoming anew. Otherwise the visits after 31, 7 and 1 days
    // would have made this day 3.
    EXPECT_EQ(seen<HomecomingTasks>().loginDay, 2);
}

TEST_F(Homecoming, LastsForSevenDaysOnWhichHeComes) {
    pass(5);
    // He comes every second day and loginDay still rises by one, so the days between don't count.
    // The loop leaves him on day 7, twelve days after day 1.
    for (int day = 1; day < 7; ++day, pass(2)) EXPECT_EQ(seen<HomecomingGifts>().loginDay, day);
    EXPECT_EQ(take<HomecomingGifts>(1007), 0);
    pass(1);
    EXPECT_EQ(mark(OLDMAN_OPEN), 0);
    EXPECT_EQ(take<HomecomingGifts>(1006), status::notHere);
    EXPECT_EQ(letters("落在柜台上的礼物").front().items.size(), 7U) << "six gifts, with diamonds in each";
}

TEST_F(Homecoming, PaysBackWhatWasMissed) {
    pass(11);
    happened(player, Deed::stageWon, 2, 200101);
    EXPECT_EQ(mark(OLDMAN_TASK), 1);
    EXPECT_EQ(seen<HomecomingTasks>().signMap.at(twoWins), HomecomingTasks::waiting);
    // Fixes where he starts, so that the sum below holds: 5% of 10000 is 500, of which 200 and 230
    // pay for two levels and 70 remain.
    player.reachLevel(1);
    EXPECT_EQ(take<HomecomingTasks>(twoWins), 0);
    EXPECT_EQ(take<HomecomingTasks>(twoWins), status::usedUp);
    EXPECT_EQ(take<HomecomingTasks>(twoWins + 1), status::notUsable);
    EXPECT_EQ(player.level(), 3) << "5% of ten days' 10000: 200, 230, and 70 more";
    EXPECT_EQ(mark(OLDMAN_TASK), 0);

    EXPECT_EQ(take<HomecomingGifts>(1001), 0);
    EXPECT_EQ(take<HomecomingGifts>(1002), status::notUsable);
    EXPECT_EQ(take<HomecomingRecharge>(1003), status::notUsable);
    credit(player, "one", 30);
    EXPECT_EQ(mark(OLDMAN_CZ), 3);
    EXPECT_EQ(take<HomecomingRecharge>(1003), 0);
}

TEST_F(Homecoming, SellsInBatches) {
    pass(5);
    // Brings the balance to exactly 1000, whatever he had. Four at 100 each then leave 600, which
    // the refused purchases must not change.
    player.earn(money::diamonds, 1000 - player.money(money::diamonds));
    const std::int64_t before = player.held(221011003);
    EXPECT_EQ(take<HomecomingShop>(1001, 4), 0);
    EXPECT_EQ(take<HomecomingShop>(1001, 7), status::usedUp) << "six are left";
    EXPECT_EQ(take<HomecomingShop>(1001, -1), status::usedUp);
    EXPECT_EQ(take<HomecomingShop>(2001, 7), status::tooFewDiamonds);
    EXPECT_EQ(player.held(221011003), before + 4);
    EXPECT_EQ(player.money(money::diamonds), 600);
    EXPECT_EQ(seen<HomecomingShop>().signMap.at(1001), 4);
}

TEST_F(Homecoming, GivesEachDayOnItsDay) {
    const auto takeDay = [&](std::int32_t day) { return fault<OldFriendClaimReply>(OldFriendClaimAsk{day}); };
    pass(5);
    EXPECT_EQ(takeDay(1), 0);
    EXPECT_EQ(takeDay(1), status::usedUp);
    EXPECT_EQ(takeDay(2), status::notHere);
    // Here the calendar counts, not the visits: two days after day 1 it is day 3, and day 2 can't
    // be claimed any more.
    pass(2);
    EXPECT_EQ(takeDay(2), status::notHere) << "missed";
    EXPECT_EQ(takeDay(3), 0);
    EXPECT_THAT(told<OldFriendReply>(OldFriendAsk{}).itemStateList, ElementsAre(1, 0, 1, 0, 0, 0, 0));
    EXPECT_EQ(mark(OLDPLAYER), 0);
}

}  // namespace
