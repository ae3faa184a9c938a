// The festival and its four steps.
#include "message/festival.hpp"

#include <gmock/gmock.h>

#include "server/deeds.hpp"
#include "server/recharge.hpp"
#include "support/on_event_days.hpp"

namespace {

using namespace property_index;

// Drives one page of the festival at a time. The pages differ in their Ask and Reply types, so the
// page is a template argument and the same two helpers serve tasks, recharges, days and shop.
class Festival : public OnEventDays {
protected:
    template <class Page>
    int act(std::int32_t row, std::int32_t type = 1) {
        return fault<typename Page::Reply>(typename Page::Ask{type, row});
    }
    template <class Page>
    typename Page::Reply seen() {
        return told<typename Page::Reply>(typename Page::Ask{Page::state});
    }
    // Counts by a word in the text as well as by the heading, so a letter under the same heading
    // about something else is left out.
    std::int64_t giftsByLetter() {
        return std::ranges::count_if(letters("落在柜台上的礼物"), [](const MailRecord& one) {
            return one.contentStr.find("节日庆典") != std::string::npos;
        });
    }
};

TEST_F(Festival, RewardsBelongToTheirStep) {
    EXPECT_EQ(act<FestivalTasks>(1001), status::notHere);
    pass(21);
    // Two credits of 6 open row 1001 but not yet row 1002. Row 2001 belongs to the next step and
    // answers notHere, whatever was paid.
    credit(player, "one", 6);
    credit(player, "two", 6);
    // The task is fulfilled here and on purpose not claimed, for the letter counted after the step
    // has ended must have something to bring.
    happened(player, Deed::stageWon, 2, 200101);
    EXPECT_EQ(mark(YEAR_CHARGE), 1);
    EXPECT_EQ(mark(YEAR_TASK), 1);
    EXPECT_EQ(act<FestivalRecharges>(1001), 0);
    EXPECT_EQ(act<FestivalRecharges>(1001), status::usedUp) << "once for this tier";
    EXPECT_EQ(act<FestivalRecharges>(1002), status::notUsable);
    EXPECT_EQ(act<FestivalRecharges>(2001), status::notHere);
    pass(3);
    EXPECT_EQ(seen<FestivalRecharges>().step, 2);
    EXPECT_EQ(act<FestivalRecharges>(2001), status::notUsable) << "that was before";
    EXPECT_EQ(act<FestivalTasks>(1001), status::notHere) << "too late";
    EXPECT_EQ(giftsByLetter(), 1) << "so it came by itself";
    EXPECT_EQ(mark(YEAR_TASK), 0);
}

TEST_F(Festival, WhatIsReachedAfterItsStepBringsNothing) {
    pass(21);
    // Two wins fulfil this task, as the test above shows. Here one falls into the first step and
    // one after it, so the sum of two must not count.
    happened(player, Deed::stageWon, 1, 200101);
    pass(3);
    happened(player, Deed::stageWon, 1, 200101);  // the second one of the first step's task
    pass(1);
    EXPECT_EQ(giftsByLetter(), 0);
    pass(8);
    EXPECT_EQ(giftsByLetter(), 0) << "nor when all is over";
}

TEST_F(Festival, DaysThatWereMissedCanBeBoughtBack) {
    pass(22);
    // Tops the purse up to exactly ten, so the nought at the end proves the price of one missed
    // day.
    player.earn(money::diamonds, 10 - player.money(money::diamonds));
    // It is the second day: row 1001 was missed, 1002 is today's and 1003 is still to come.
    EXPECT_EQ(mark(YEAR_LOGIN), 1);
    EXPECT_EQ(act<FestivalDays>(1001, FestivalDays::claim), status::notUsable);
    EXPECT_EQ(act<FestivalDays>(1002, FestivalDays::claim), 0);
    EXPECT_EQ(act<FestivalDays>(1003, FestivalDays::buyBack), status::notUsable) << "tomorrow's";
    EXPECT_EQ(act<FestivalDays>(1001, FestivalDays::buyBack), 0);
    EXPECT_EQ(act<FestivalDays>(1001, FestivalDays::buyBack), status::usedUp);
    EXPECT_EQ(player.money(money::diamonds), 0);
    EXPECT_EQ(mark(YEAR_LOGIN), 0);
}

TEST_F(Festival, TheShopHasOneStockForEverybody) {
    pass(21);
    constexpr std::int32_t stories = 1002;  // eight of them, five for each
    Caller other(server);
    other.ask(AccountLoginAsk{.accountId = "ben", .serverId = 1});
    Player& ben = server.player("ben");
    ben.role().roleId = Id64(8);
    for (Player* one : {&player, &ben}) one->earn(money::diamonds, 5000);
    for (int time = 0; time < 5; ++time) EXPECT_EQ(act<FestivalShop>(stories), 0);
    EXPECT_EQ(act<FestivalShop>(stories), status::usedUp);
    // Ben is refused after three although five are allowed him: 5 + 3 empties the stock of eight,
    // hence soldOut and not usedUp.
    const FestivalShop::Ask buy{FestivalShop::buy, stories};
    for (int time = 0; time < 3; ++time) EXPECT_EQ(other.replyTo<FestivalShop::Reply>(buy).status, 0);
    EXPECT_EQ(other.replyTo<FestivalShop::Reply>(buy).status, FestivalShop::soldOut);
    EXPECT_EQ(seen<FestivalShop>().countMap.at(stories), 8);
    EXPECT_EQ(seen<FestivalShop>().perCountMap.at(stories), 5);
    // Three purchases at 200 make 600. The refused fourth costs nothing.
    EXPECT_EQ(ben.money(money::diamonds), 5000 - 600);
}

}  // namespace
