// Three meals a day.
#include "message/meals.hpp"

#include "support/on_event_days.hpp"

namespace {

class Meals : public OnEventDays {
protected:
    MealReply meal() { return told<MealReply>(MealAsk{}); }
};

TEST_F(Meals, AreEatenOnceAndInTime) {
    // changesIn counts the seconds until isServed turns over, be it the beginning or the end of a
    // meal. At 23:30 that is half an hour to midnight and twelve more to noon. While a meal is
    // served, next names that same meal.
    struct Moment {
        int hour, minute, isServed;
        std::int64_t changesIn;
        const char* next;
    };
    constexpr Moment day[] = {{11, 59, 0, 60, "12:00-14:00"},
                              {12, 0, 1, 2 * anHour, "12:00-14:00"},
                              {14, 0, 0, 4 * anHour, "18:00-20:00"},
                              {19, 59, 1, 60, "18:00-20:00"},
                              {21, 29, 0, 60, "21:30-23:30"},
                              {23, 29, 1, 60, "21:30-23:30"},
                              {23, 30, 0, 30 * aMinute + 12 * anHour, "12:00-14:00"},
                              {0, 0, 0, 12 * anHour, "12:00-14:00"}};
    waitForClock(0);
    for (const auto& [hour, minute, isServed, changesIn, next] : day) {
        SCOPED_TRACE(text(hour, ":", minute));
        waitForClock(hour, minute);
        EXPECT_EQ(meal().isGet, isServed);
        EXPECT_NEAR(static_cast<double>(meal().lastTime), static_cast<double>(changesIn), 1);
        EXPECT_EQ(meal().timeTips, next);
        EXPECT_EQ(mark(property_index::REAND_CHIJI), isServed);
        const std::int64_t before = player.property(property_index::TILI);
        // Whoever comes in time gets 50 once. The second request is refused in either case, so
        // before + 50 * isServed holds for both, and after eating the meal is no longer offered.
        EXPECT_EQ(fault<EatReply>(EatAsk{}), isServed ? 0 : status::notYet);
        EXPECT_EQ(fault<EatReply>(EatAsk{}), status::notYet) << "he has had it";
        EXPECT_EQ(player.property(property_index::TILI), before + 50 * isServed);
        EXPECT_EQ(meal().isGet, 0);
    }
}

}  // namespace
