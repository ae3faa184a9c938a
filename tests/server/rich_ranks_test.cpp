// Who has recharged most today, asked for as the client does.
#include "message/rules/rich_ranks.hpp"
#include "server/recharge.hpp"
#include "support/on_event_days.hpp"

namespace {

struct RichRanks : OnEventDays {
    // The name is how the tests find the player in the lists. Level 30 is enough for praising,
    // while 29 is refused further down.
    void SetUp() override {
        player.role().roleName = "ann";
        player.reachLevel(30);
    }
    // Each kind of rank has its own ask and reply types, so the rank is given as the template
    // argument.
    template <class Ranks>
    int praise(std::int32_t place) {
        return fault<typename Ranks::PraiseReply>(typename Ranks::PraiseAsk{place});
    }
};

TEST_F(RichRanks, WhoRechargesMostStandsFirstAndIsPaidOnceByMail) {
    using Ranks = OpeningRichRank;
    waitForClock(12);
    const auto before = told<Ranks::Reply>(Ranks::Ask{});
    // The list has six places filled before the player has paid anything, so he has somebody to
    // overtake.
    ASSERT_EQ(before.qmthList.size(), 6U);
    EXPECT_GT(before.qmthList.front().czZs, before.qmthList.back().czZs);
    EXPECT_TRUE(told<YesterdayReply>(YesterdayAsk{}).preList.empty()) << "the first day";

    for (const char* order : {"one", "two", "three"}) credit(player, order, 500);
    const auto now = told<Ranks::Reply>(Ranks::Ask{});
    EXPECT_EQ(now.qmthList.front().roleName, player.role().roleName);
    // Payments of one day add up: three of 500 count 5000 each, which makes 15000.
    EXPECT_EQ(now.qmthList.front().czZs, 3 * 5000);
    // The former first moves down one place and is not replaced.
    EXPECT_EQ(now.qmthList[1].roleName, before.qmthList.front().roleName);

    waitForClock(0, 1);
    constexpr const char* letter = "榜上的回馈";
    ASSERT_EQ(letters(letter).size(), 1U);
    // He recharged 15000 but the letter brings 10000, so the return is capped.
    EXPECT_EQ(letters(letter).front().items.front().amount, 10'000) << "that is the most";
    const auto list = told<YesterdayReply>(YesterdayAsk{}).preList;
    ASSERT_EQ(list.size(), 6U);
    EXPECT_EQ(list.front().czZs, 3 * 5000);
    pass(1);
    // A further day without payments brings no second letter, and yesterday's list is headed by
    // somebody else.
    EXPECT_EQ(letters(letter).size(), 1U);
    EXPECT_NE(told<YesterdayReply>(YesterdayAsk{}).preList.front().roleName, player.role().roleName);
}

TEST_F(RichRanks, PraiseHasItsLimits) {
    using Ranks = LimitedRichRank;
    using Reply = Ranks::PraiseReply;
    pass(7);
    waitForClock(20);
    const std::int64_t diamonds = player.money(money::diamonds);
    // Places count from one, so 0 and 7 lie just outside a list of six.
    EXPECT_EQ(praise<Ranks>(0), status::notHere);
    EXPECT_EQ(praise<Ranks>(7), status::notHere);
    const std::int32_t had = told<Ranks::Reply>(Ranks::Ask{}).qmthList.front().dianZan;
    // One place takes three praises from the same player in a day; the fourth is refused and does
    // not raise the count.
    for (int time = 1; time <= 3; ++time) EXPECT_EQ(praise<Ranks>(1), 0);
    EXPECT_EQ(praise<Ranks>(1), Reply::oftenEnough);
    EXPECT_EQ(told<Ranks::Reply>(Ranks::Ask{}).qmthList.front().dianZan, had + 3);
    // With the three for the first place these make 3 + 3 + 3 + 1 = 10, the limit of a day. The
    // eleventh fails although place 5 has had none.
    for (const std::int32_t place : {2, 2, 2, 3, 3, 3, 4}) EXPECT_EQ(praise<Ranks>(place), 0);
    EXPECT_EQ(praise<Ranks>(5), status::usedUp);
    // Ten accepted praises bring 100 diamonds in all; the refused ones bring nothing.
    EXPECT_EQ(player.money(money::diamonds), diamonds + 100);

    pass(1);
    waitForClock(20);
    // A new day gives new praises, so the refusals below come from their own rules: he now stands
    // first himself, and then his level is too low.
    for (const char* order : {"one", "two", "three"}) credit(player, order, 500);
    EXPECT_EQ(praise<Ranks>(1), Reply::himself);
    player.setProperty(property_index::LV, 29);
    EXPECT_EQ(praise<Ranks>(2), Reply::tooYoung);
    EXPECT_EQ(mark(property_index::OPEN_ACT_PRAISE), 0);
}

}  // namespace
