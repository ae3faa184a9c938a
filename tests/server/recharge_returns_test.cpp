// What recharging brings later: month cards, the investment plan, and the fire that gives back.
#include "message/investment.hpp"
#include "message/mail.hpp"
#include "message/month_cards.hpp"
#include "message/pack.hpp"
#include "message/rebate.hpp"
#include "server/bag.hpp"
#include "server/papers.hpp"
#include "server/recharge.hpp"
#include "support/on_event_days.hpp"

namespace {

using namespace property_index;

// The helpers go through the same asks a client sends, so the tests see the statuses and figures a
// player would get.
class RechargeReturns : public OnEventDays {
protected:
    MonthCardState card(std::int32_t which) { return told<MonthCardsReply>(MonthCardsAsk{}).stateOf(which); }
    // The claim counts the cards from one lower than card() does, so the same constant serves both
    // helpers.
    int takeDiamonds(std::int32_t which) { return fault<MonthCardClaimReply>(MonthCardClaimAsk{which - 1}); }
    // Puts one paper into the pack and uses it by its index. It takes the last entry for the paper
    // just given, so it needs a pack in which a new paper goes to the end and not onto an older
    // stack.
    int use(ItemId paper) {
        player.give(paper, 1);
        const std::int32_t slot = player.state<Pack>().items.back().index;
        return fault<UseItemReply>(UseItemAsk{.index = slot, .amount = 1, .mId = paper});
    }
};

TEST_F(RechargeReturns, AMonthCardShinesForThirtyDays) {
    constexpr std::int32_t common = MonthCardRow::common;
    credit(player, "small", 6);
    // The quota is ten for each unit paid: 6 make 60. That is too little for the card, so there is
    // nothing to claim yet.
    EXPECT_EQ(card(common).quota, 60);
    EXPECT_EQ(takeDiamonds(common), status::notUsable);
    credit(player, "one", 30);
    EXPECT_TRUE(card(common).runs);
    EXPECT_EQ(player.property(READND_MONTH_WIN), 1);
    // The payment that started the common card still counts towards the other one: (6 + 30) * 10 =
    // 360.
    EXPECT_EQ(card(MonthCardRow::extreme).quota, 360);
    // Days run from 0 to 29, and each allows one claim of 100 diamonds. The second claim of a day
    // is refused and must pay nothing, which the comparison with the balance taken before both
    // shows.
    for (int day = 0; day < 30; ++day) {
        EXPECT_EQ(card(common).day, day);
        EXPECT_EQ(mark(READND_MONTH_SHOW), 1);
        const std::int64_t diamonds = player.money(money::diamonds);
        EXPECT_EQ(takeDiamonds(common), 0);
        EXPECT_EQ(takeDiamonds(common), status::usedUp);
        EXPECT_EQ(player.money(money::diamonds), diamonds + 100);
        // The mark is 1 on days 0 to 28 and 0 on day 29, the last day of the card.
        EXPECT_EQ(mark(READND_MONTH_BUY), day < 29);
        pass(1);
    }
    EXPECT_FALSE(card(common).runs);
    // A card that has run out starts from nothing: what was paid for it does not count towards the
    // next.
    EXPECT_EQ(card(common).quota, 0);
    credit(player, "great", 100);
    // The property was 1 while only the common card had started; one payment of 100 starts both
    // cards and makes it 3.
    EXPECT_EQ(player.property(READND_MONTH_WIN), 3) << "both at once";
}

TEST_F(RechargeReturns, APaperSwitchesOnWhatItNames) {
    EXPECT_EQ(use(item_id::LIFELONG_CARD), 0);
    EXPECT_TRUE(card(MonthCardRow::extreme).runs);
    EXPECT_FALSE(card(MonthCardRow::common).runs);
    const std::int64_t diamonds = player.money(money::diamonds);
    // The status says that the card runs already, yet the paper is used up and 980 diamonds are
    // paid in its place. A status other than 0 is therefore no sign here that nothing happened.
    EXPECT_EQ(use(item_id::LIFELONG_CARD), ItemUse::runsAlready);
    EXPECT_EQ(player.money(money::diamonds), diamonds + 980);
    EXPECT_EQ(player.held(item_id::LIFELONG_CARD), 0);
    // The paper opens the plan although this test raises no VIP level, which buying with diamonds
    // asks for in the next test.
    EXPECT_EQ(use(item_id::INVESTMENT_CARD), 0);
    EXPECT_EQ(told<InvestmentReply>(InvestmentAsk{}).investBuySign, 1);
    EXPECT_EQ(use(item_id::INVESTMENT_CARD), ItemUse::runsAlready);
}

TEST_F(RechargeReturns, AnInvestmentGrowsWithItsOwnerAndTheTown) {
    const auto take = [this](std::int32_t type, std::int32_t row) {
        return fault<InvestmentClaimReply>(InvestmentClaimAsk{type, row});
    };
    constexpr auto growth = InvestmentClaimAsk::growth, welfare = InvestmentClaimAsk::welfare;
    player.reachLevel(45);
    EXPECT_EQ(fault<InvestmentBuyReply>(InvestmentBuyAsk{}), status::notUsable) << "for VIPs";
    reachVip(player, 4);
    EXPECT_EQ(mark(TOUZI_BUY), 1);
    EXPECT_EQ(take(growth, 1), status::notUsable);
    // Emptying the purse first lets the later sum be compared with the whole balance.
    player.pay(money::diamonds, player.money(money::diamonds));
    EXPECT_EQ(fault<InvestmentBuyReply>(InvestmentBuyAsk{}), status::tooFewDiamonds);
    player.earn(money::diamonds, 1000);
    EXPECT_EQ(fault<InvestmentBuyReply>(InvestmentBuyAsk{}), 0);
    EXPECT_EQ(fault<InvestmentBuyReply>(InvestmentBuyAsk{}), status::usedUp);
    EXPECT_EQ(mark(TOUZI_BUY), 0);
    // At level 45 the first four rows of growth are open and the fifth is not, which the claims
    // below confirm.
    EXPECT_EQ(mark(GROWTH_DAY), 4);
    for (const int row : {1, 2, 3, 4}) EXPECT_EQ(take(growth, row), 0);
    EXPECT_EQ(take(growth, 4), status::usedUp);
    EXPECT_EQ(take(growth, 5), status::notUsable);
    // The 1000 diamonds earned above all went into the purchase, so the balance is just what the
    // four rows paid: 5500.
    EXPECT_EQ(player.money(money::diamonds), 500 + 1000 + 1500 + 2500);

    EXPECT_EQ(mark(WELARE_DAY), 0);
    pass(1);
    // Nobody is added by the test itself: the passing of days alone opens two welfare rows, and
    // eleven after sixty days.
    EXPECT_EQ(mark(WELARE_DAY), 2);
    while (hasRoom(player)) player.give(112023001, 1);
    // The refusal comes from the full bag, not from the row; row 2 pays gold and can be taken in
    // the same state.
    EXPECT_EQ(take(welfare, 1), status::bagFull);
    EXPECT_EQ(take(welfare, 2), 0) << "gold needs no room";
    pass(59);
    EXPECT_EQ(mark(WELARE_DAY), 11) << "the whole town has invested";
}

TEST_F(RechargeReturns, TheFireGivesBackWhatWasPaidBefore) {
    const auto take = [this](std::int32_t type) { return fault<RebateClaimReply>(RebateClaimAsk{type}); };
    credit(player, "before", 30);
    // The fire does not burn on the first days, so even a player who has paid is turned away.
    EXPECT_EQ(take(RebateClaimAsk::diamonds), status::notHere);
    pass(7);
    credit(player, "while it burns", 100);
    const RebateReply fire = told<RebateReply>(RebateAsk{});
    // Only what was paid before the fire counts: 30 * 10 = 300. The 100 paid while it burns wait
    // for the next one.
    EXPECT_EQ(fire.czZs, 300);
    EXPECT_EQ(fire.awards.size(), 3U);
    const std::int64_t diamonds = player.money(money::diamonds);
    EXPECT_EQ(take(RebateClaimAsk::diamonds), 0);
    EXPECT_EQ(take(RebateClaimAsk::diamonds), status::usedUp);
    // The diamonds come back double: 2 * 300 = 600, and the refused second claim adds nothing.
    EXPECT_EQ(player.money(money::diamonds), diamonds + 600);
    EXPECT_EQ(take(RebateClaimAsk::award), 0);
    // The sign is a sum with one part for each kind of gift taken, so it tells which of the two
    // are gone.
    EXPECT_EQ(told<RebateReply>(RebateAsk{}).gotSign, RebateReply::diamonds + RebateReply::award);
    pass(28);
    EXPECT_EQ(told<RebateReply>(RebateAsk{}).czZs, 1000) << "what came since then";
    // A new fire forgets what was taken at the last one, so the award can be had again. The
    // diamonds are left on purpose for the mail below.
    EXPECT_EQ(take(RebateClaimAsk::award), 0);
    pass(28);
    EXPECT_EQ(told<RebateReply>(RebateAsk{}).czZs, 0);
    const auto mails = told<MailListReply>(MailListAsk{.stype = mail::news}).mailInfos;
    // Matches a letter with nothing but the forgotten diamonds, 2 * 1000. The award was taken and
    // must not be in it.
    const auto forgotten = [](const MailRecord& one) {
        return one.items.size() == 1 && one.items[0].mId == item_id::DIAMONDS && one.items[0].amount == 2000;
    };
    EXPECT_EQ(std::ranges::count_if(mails, forgotten), 1) << "he took the gifts and forgot the diamonds";
    // Nothing was paid since the last fire, so there is nothing to give back.
    EXPECT_EQ(take(RebateClaimAsk::diamonds), status::notUsable);
}

}  // namespace
