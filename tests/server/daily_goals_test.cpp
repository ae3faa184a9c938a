// The goal of the day.
#include "message/daily_goals.hpp"

#include <gmock/gmock.h>

#include "server/deeds.hpp"
#include "support/on_event_days.hpp"

namespace {

using property_index::RED_EVERY_DAY;
using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::Pair;

// Each day has one goal, whose steps pay once when enough deeds are counted. The first test
// reports deeds directly, claims steps and sees everything start from nothing on the next day. The
// second lets the days go by to see which goals come up for a player of a higher level.
class DailyGoals : public OnEventDays {
protected:
    static constexpr std::int32_t campaign = 102;
    DailyGoalReply goal() { return told<DailyGoalReply>(DailyGoalAsk{}); }
    int take(std::int32_t step) { return fault<DailyGoalClaimReply>(DailyGoalClaimAsk{step}); }
};

TEST_F(DailyGoals, PayForEachStepOnceADay) {
    EXPECT_EQ(goal().actType, campaign) << "a beginner can do nothing else yet";
    happened(player, Deed::stageWon, 12, 200101);
    // Stages won and stages swept count for the same goal: 12 + 8 = 20, which is enough for two
    // steps.
    happened(player, Deed::stageSwept, 8, 200101);
    EXPECT_EQ(goal().count, 20);
    EXPECT_THAT(goal().awardStateMap, ElementsAre(Pair(10001, 1), Pair(10002, 1)));
    EXPECT_EQ(mark(RED_EVERY_DAY), 2);
    const std::int64_t diamonds = player.money(money::diamonds);
    // Steps need not be taken in order, and the lower one stays open.
    EXPECT_EQ(take(10002), 0);
    EXPECT_EQ(take(10002), status::usedUp);
    EXPECT_EQ(take(10003), status::notUsable);
    EXPECT_EQ(take(20001), status::notHere) << "another goal";
    EXPECT_EQ(player.money(money::diamonds), diamonds + 25);
    EXPECT_EQ(mark(RED_EVERY_DAY), 1);
    pass(1);
    EXPECT_EQ(goal().count, 0);
    EXPECT_THAT(goal().awardStateMap, IsEmpty());
}

TEST_F(DailyGoals, ChangeFromDayToDay) {
    const std::int32_t before = goal().actType;
    player.reachLevel(40);
    EXPECT_EQ(goal().actType, before) << "it stays until midnight";
    std::set<std::int32_t> seen;
    // The day has to change before the question, because the goal is fixed until midnight. A set
    // is sorted, so the order in which the goals came does not matter.
    for (int day = 0; day < 10; ++day) pass(1), seen.insert(goal().actType);
    EXPECT_THAT(seen, ElementsAre(101, 102, 103, 104, 105));
}

}  // namespace
