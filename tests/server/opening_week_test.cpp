// The seven days after the server has opened.
#include "message/opening_week.hpp"

#include <gmock/gmock.h>

#include "server/deeds.hpp"
#include "support/on_event_days.hpp"

namespace {

using namespace property_index;

// Plays through the first week by its day pages, tasks and daily sale. The tests cause deeds or
// change properties, read the page with day, and claim with take and buy, which return the status
// so that refusals can be compared. Moving the days on opens later tasks and finally closes the
// week.
class OpeningWeek : public OnEventDays {
protected:
    static constexpr std::int32_t level10 = 10206, fiveThousand = 10301, stages15 = 11101, firstChapter = 11201;
    WeekReply day(std::int32_t number) { return told<WeekReply>(WeekAsk{number}); }
    int take(std::int32_t task) { return fault<WeekTaskReply>(WeekTaskAsk{task}); }
    int buy(std::int32_t number) { return fault<WeekBuyReply>(WeekBuyAsk{.regDay = number}); }
};

TEST_F(OpeningWeek, TasksWaitFromTheirDayOn) {
    // Earning a negative amount empties the purse, so that NEWBIE_RED has just the tasks to count:
    // 0 here, and 2 once level10 and firstChapter wait.
    player.earn(money::diamonds, -player.money(money::diamonds));
    EXPECT_EQ(mark(NEWBIE_OPEN), 1);
    EXPECT_EQ(mark(NEWBIE_RED), 0);
    player.reachLevel(10);
    // Ten of the fifteen stages are won, so the page shows 10 for stages15 and taking it is
    // refused.
    happened(player, Deed::stageWon, 10, 200101);
    happened(player, Deed::chapterWon, 1, 2001);
    EXPECT_EQ(day(0).curDay, 1);
    EXPECT_EQ(day(0).taskMap.at(stages15), 10);
    EXPECT_EQ(day(0).taskMap.at(level10), WeekReply::waiting);
    EXPECT_EQ(mark(NEWBIE_RED), 2);
    EXPECT_EQ(take(level10), 0);
    EXPECT_EQ(take(level10), status::usedUp);
    EXPECT_EQ(take(stages15), status::notUsable);
    EXPECT_EQ(day(1).taskMap.at(level10), WeekReply::taken);

    EXPECT_EQ(fault<WeekReply>(WeekAsk{2}), status::notHere);
    // 6000 is enough for the task, but it belongs to the second day and is refused until then.
    player.setProperty(POWER, 6000);
    EXPECT_EQ(take(fiveThousand), status::notHere) << "tomorrow's";
    pass(1);
    EXPECT_EQ(take(fiveThousand), 0);
    EXPECT_EQ(take(firstChapter), 0) << "yesterday's";
    // Seven days after the start the week is closed, even for tasks left unfinished.
    pass(6);
    EXPECT_EQ(mark(NEWBIE_OPEN), 0);
    EXPECT_EQ(take(stages15), status::notHere);
}

TEST_F(OpeningWeek, SellsOnceADayToWhoCanPay) {
    // The purse is set to exactly 200, the price of the first day's offer.
    player.earn(money::diamonds, 200 - player.money(money::diamonds));
    EXPECT_EQ(day(1).redMap.at(1), 1);
    EXPECT_EQ(buy(2), status::notHere);
    EXPECT_EQ(buy(1), 0);
    // The purse is empty by now, yet the answer is usedUp, so the daily limit is looked at before
    // the money.
    EXPECT_EQ(buy(1), status::usedUp);
    EXPECT_EQ(player.money(money::diamonds), 0);
    EXPECT_EQ(player.held(221023102), 1);
    pass(1);
    EXPECT_EQ(buy(2), status::tooFewDiamonds);
    const auto sold = told<WeekSalesReply>(WeekSalesAsk{}).itemStateList;
    ASSERT_EQ(sold.size(), 2U);
    EXPECT_EQ(sold[0].countList.front(), 1);
    EXPECT_EQ(sold[1].countList.front(), 0);
}

}  // namespace
