// The lottery.
#include "message/lottery.hpp"

#include <set>

#include "message/mail.hpp"
#include "server/deeds.hpp"
#include "support/on_event_days.hpp"

namespace {

class Lottery : public OnEventDays {
protected:
    Lottery() { pass(9); }
    LotteryReply state() { return told<LotteryReply>(LotteryAsk{}); }
};

// Three tickets are there without spending, and 250 diamonds bring at least two more.
TEST_F(Lottery, IsDrawnEachEveningWithTheTicketsOfThatDay) {
    EXPECT_EQ(state().tickyNum, 3);
    EXPECT_EQ(told<WinnersReply>(WinnersAsk{}).awardUsers.size(), 0);
    player.earn(money::diamonds, 1000);
    player.pay(money::diamonds, 250);
    // Paying only moves the money. The tickets come from the deed, which has to be reported
    // besides.
    happened(player, Deed::moneySpent, 250, money::diamonds);
    EXPECT_GE(state().tickyNum, 5);
    std::set<std::int32_t> won;
    for (std::int32_t period = 1; period <= 5; ++period) {
        const LotteryReply before = state();
        EXPECT_EQ(before.peiod, period);
        // Stops ten seconds before the draw to read the pool at its last, since the first winner
        // gets just that sum. The second wait reaches the draw.
        wait(before.awardDownTime - 10);
        const std::int64_t pool = state().zsPool;
        EXPECT_EQ(state().peiod, period);
        wait(10);
        const WinnersReply winners = told<WinnersReply>(WinnersAsk{});
        EXPECT_EQ(winners.peiod, period);
        ASSERT_EQ(winners.awardUsers.size(), 17);
        EXPECT_EQ(winners.awardUsers.front().tickey, state().lastSpecialTickey);
        EXPECT_EQ(winners.awardUsers.front().gotZs, pool);
        std::set<std::int32_t> evening;
        for (const LotteryWinner& one : winners.awardUsers) evening.insert(one.tickey);
        // A set drops repeated tickets, so 17 are left only if all the winners differ.
        EXPECT_EQ(evening.size(), 17) << "each ticket once";
        EXPECT_EQ(told<WinnersReply>(WinnersAsk{}).awardUsers, winners.awardUsers) << "it stays so";
    }
    EXPECT_EQ(state().peiod, -1);
    // Five draws with 17 winners make 85 tickets, of which one is left for page 4. Whoever asks
    // for a later page is led back to it.
    const auto page = told<WonTicketsReply>(WonTicketsAsk{4});
    EXPECT_EQ(page.tickeyNum, 5 * 17);
    EXPECT_EQ(page.tickeyList.size(), 1);
    EXPECT_EQ(told<WonTicketsReply>(WonTicketsAsk{99}).pageNum, 4);
}

TEST_F(Lottery, PaysByLetterAlsoThoseWhoAreAway) {
    happened(player, Deed::moneySpent, 200'000, money::diamonds);
    const std::int32_t tickets = state().tickyNum;
    // At about one ticket for each 100 diamonds, 200000 give some 2000.
    EXPECT_GT(tickets, 1900);
    const auto own = told<OwnTicketsReply>(OwnTicketsAsk{2});
    EXPECT_EQ(own.tickeyList.size(), ticketsOnAPage);
    // Three days go by without a visit to the lottery, so the draws must happen and pay without
    // him.
    pass(3);
    EXPECT_GT(told<MailListReply>(MailListAsk{.stype = mail::news}).mailInfos.size(), 9) << "most are his";
}

}  // namespace
