// Coupons for a card that nobody sells.
#include "message/god_cards.hpp"

#include <gmock/gmock.h>

#include "server/bag.hpp"
#include "server/recharge.hpp"
#include "support/on_event_days.hpp"

namespace {

class GodCards : public OnEventDays {
protected:
    // Two editions with different terms. The helpers ask for the first unless told otherwise.
    static constexpr std::int32_t first = 1045, second = 1046;
    std::int64_t coupons(std::int32_t activity = first) { return told<GodCardReply>(GodCardAsk{activity}).conponCnt; }
    int daily() { return fault<GodCardTakeReply>(GodCardTakeAsk{GodCardTakeAsk::daily, first}); }
    int exchange(std::int32_t award, std::int32_t activity = first) {
        return fault<GodCardTakeReply>(GodCardTakeAsk{GodCardTakeAsk::exchange, activity, award});
    }
};

TEST_F(GodCards, CostCouponsThatComeByDaysAndRecharges) {
    EXPECT_EQ(mark(property_index::OPEN_CARD_1), 1);
    EXPECT_EQ(daily(), 0);
    EXPECT_EQ(daily(), status::usedUp);
    EXPECT_EQ(mark(property_index::OPEN_CARD_1), 0);
    pass(1);
    EXPECT_EQ(daily(), 0);
    EXPECT_EQ(coupons(), 2);
    credit(player, "small", 6);
    EXPECT_EQ(coupons(), 2) << "too little for one";
    credit(player, "one", 30);
    credit(player, "two", 1000);
    // Two came by days, six by the credit of 30 and 200 by that of 1000; the 6 brought none.
    EXPECT_EQ(coupons(), 2 + 6 + 200);
    EXPECT_EQ(exchange(1), 0);
    EXPECT_EQ(exchange(1), 0);
    // Two cards took 200 of the 208 coupons, and the eight left are too few for a third.
    EXPECT_EQ(exchange(1), status::tooFewItems);
    EXPECT_EQ(player.held(231007002), 2);
    while (hasRoom(player)) player.give(112023001, 1);
    // A full bag must refuse before anything is paid, so the eight coupons are still there.
    EXPECT_EQ(exchange(5), status::bagFull);
    EXPECT_EQ(coupons(), 8);
}

TEST_F(GodCards, OfTheSecondEditionAreLimitedAndEnd) {
    EXPECT_EQ(fault<GodCardReply>(GodCardAsk{second}), GodCardReply::isOver);
    pass(14);
    for (const char* order : {"one", "two", "three"}) credit(player, order, 1000);
    for (int time = 0; time < 3; ++time) EXPECT_EQ(exchange(1, second), 0);
    // There are 120 coupons left and a card costs 60, so it is the limit of three that refuses.
    EXPECT_EQ(exchange(1, second), status::usedUp);
    EXPECT_EQ(coupons(second), 300 - 3 * 60);
    pass(6);
    EXPECT_EQ(exchange(2, second), GodCardReply::isOver);
    // Coupons left at the end are not lost: 120 at 10,000 each come as 1,200,000 by letter.
    EXPECT_EQ(letters("凉下来的神卡券").front().items.front().amount, 120 * 10'000) << "the others are worth gold";
}

}  // namespace
