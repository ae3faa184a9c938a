// Seven prizes, one a day.
#include "message/rules/prize_days.hpp"

#include <gmock/gmock.h>

#include "support/on_event_days.hpp"

namespace {

using ::testing::IsEmpty;
using ::testing::UnorderedElementsAreArray;

// Draws a prize a day until none is left, and checks that the record starts empty when the event
// comes round again.
class PrizeDays : public OnEventDays {
protected:
    using Days = LimitedPrizeDays;
};

TEST_F(PrizeDays, GiveEachPrizeOnce) {
    EXPECT_EQ(fault<Days::DrawReply>(Days::DrawAsk{}), status::notHere);
    pass(8);
    const std::size_t all = dayPrizes(Days::event).size();
    std::vector<std::int32_t> won;
    for (std::size_t day = 1; day <= all; ++day, pass(1)) {
        EXPECT_EQ(told<Days::Reply>(Days::Ask{}).awardSign, 0);
        const std::int64_t before = mark(Days::mark);
        const auto drawn = told<Days::DrawReply>(Days::DrawAsk{});
        // The mark counts the draw that waits, so it falls by one and a second draw is refused.
        EXPECT_EQ(mark(Days::mark), before - 1);
        EXPECT_EQ(fault<Days::DrawReply>(Days::DrawAsk{}), Days::DrawReply::nothingWaits);
        // The newest number comes last in gotGoods. It counts from zero and is the place of the
        // prize in dayPrizes.
        won.push_back(drawn.gotGoods.back());
        EXPECT_THAT(drawn.gotGoods, UnorderedElementsAreArray(won));
        EXPECT_EQ(drawn.items.front(), dayPrizes(Days::event)[static_cast<std::size_t>(won.back())].item);
    }
    // A set drops repeated numbers, so its full size shows that no prize came twice.
    EXPECT_EQ(std::set(won.begin(), won.end()).size(), all);
    pass(7);
    EXPECT_THAT(told<Days::Reply>(Days::Ask{}).gotGoods, IsEmpty()) << "the next time";
}

}  // namespace
