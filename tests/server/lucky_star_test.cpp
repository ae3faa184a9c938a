// The lucky stars.
#include "message/lucky_star.hpp"

#include "message/mail.hpp"
#include "message/rules/lucky_star.hpp"
#include "platform/text.hpp"
#include "server/events.hpp"
#include "support/chances.hpp"
#include "support/on_event_days.hpp"

namespace {

using Star = LuckyStar1;

// With ten million diamonds the thousand paid draws of the first test never fail for want of
// money.
class LuckyStars : public OnEventDays {
protected:
    LuckyStars() {
        player.reachLevel(30);
        player.earn(money::diamonds, 10'000'000);
    }
    Star::Reply state() { return told<Star::Reply>(Star::Ask{}); }
};

TEST_F(LuckyStars, GiveWhatTheirTablePromisesAndDoublesComeTwice) {
    const std::vector<StarPrize> prizes = starPrizes(Star::table);
    std::map<std::string, std::int32_t> weights, came;
    // The same item in the same amount may stand in several rows, so their weights are added under
    // one key. What is drawn is counted under the same keys.
    for (const StarPrize& prize : prizes) weights[text(prize.item.mId, "x", prize.item.amount)] += prize.weight;
    // Counts the double cards not yet used. Two cards followed by three prizes have to be flagged
    // 2, 2, 1, 1, 0.
    std::int32_t cards = 0;  // two in a row double two prizes
    std::int64_t stones = player.held(221033002);
    // One request with 1 draws ten times, so a thousand requests make ten thousand draws.
    for (int times = 0; times < 10'000; times += 10) {
        // Empties the pack so that it can't fill up, but keeps the one item whose total is
        // compared at the end.
        std::erase_if(player.state<Pack>().items, [](const PackItem& item) { return item.mId != 221033002; });
        for (const StarPrizeDrawn& drawn : told<Star::DrawReply>(Star::DrawAsk{1}).itemList) {
            ++came[text(drawn.item.mId, "x", drawn.item.amount)];
            const bool isDoubleCard = drawn.item.mId == StarPrize::doubleCard;
            const bool comesDouble = !isDoubleCard && cards > 0;
            ASSERT_EQ(drawn.isDoubleFlag, isDoubleCard ? 2 : comesDouble);
            // The reply names the simple amount even when a prize is doubled, so the second share
            // has to be added here.
            if (drawn.item.mId == 221033002) stones += drawn.item.amount * (1 + comesDouble);
            cards += isDoubleCard - comesDouble;
        }
    }
    EXPECT_EQ(player.held(221033002), stones);
    expectChances(came, weights);
    EXPECT_EQ(state().luckyValue, 10'000);
    EXPECT_EQ(state().rank, 1);
}

TEST_F(LuckyStars, CountForEachWhoseDaysAreOthers) {
    told<Star::DrawReply>(Star::DrawAsk{1});
    pass(1);
    Caller other(server);
    other.ask(AccountLoginAsk{.accountId = "ben", .serverId = 1});
    Player& ben = server.player("ben");
    ben.role().roleId = Id64(8);
    // Ben's event begins a day after the player's, so the two don't share their days and he starts
    // at 0. The player keeps the 10 from his one request.
    begin(ben, Star::event);
    EXPECT_EQ(other.replyTo<Star::Reply>(Star::Ask{}).as<Star::Reply>().luckyValue, 0);
    EXPECT_EQ(state().luckyValue, 10);
}

TEST_F(LuckyStars, StandStillOnTheLastDayAndPayWhenItIsOver) {
    told<Star::DrawReply>(Star::DrawAsk{});
    told<Star::DrawReply>(Star::DrawAsk{});
    for (int times = 0; times < 30; ++times) told<Star::DrawReply>(Star::DrawAsk{1});
    EXPECT_EQ(state().freeTime, 2);
    // Two free draws count 1 each, and thirty requests of ten draws count 300.
    EXPECT_EQ(state().luckyValue, 302);
    EXPECT_EQ(fault<Star::ChestReply>(Star::ChestAsk{5}), status::notHere);
    EXPECT_EQ(fault<Star::ChestReply>(Star::ChestAsk{0}), 0);
    EXPECT_EQ(fault<Star::ChestReply>(Star::ChestAsk{0}), status::usedUp);

    const auto podium = told<Star::RanksReply>(Star::RanksAsk{}).rankList;
    ASSERT_FALSE(podium.empty());
    EXPECT_EQ(podium.front().roleId, player.role().roleId);
    EXPECT_EQ(fault<Star::PraiseReply>(Star::PraiseAsk{Id64(4711)}), status::notHere);
    // He may praise himself, and three times a day are allowed. The fourth is refused.
    for (int times = 0; times < 3; ++times)
        EXPECT_EQ(fault<Star::PraiseReply>(Star::PraiseAsk{podium.front().roleId}), 0);
    EXPECT_EQ(fault<Star::PraiseReply>(Star::PraiseAsk{podium.front().roleId}), status::usedUp);
    EXPECT_EQ(state().praiseExFreeTime, 1);
    EXPECT_EQ(state().popValue, 33);
    pass(1);
    EXPECT_EQ(state().freeTime, 0) << "each day anew";

    // Three days after the start the event still shows its page, but draws are refused and its
    // mark is gone. The letters come a day later.
    pass(2);
    EXPECT_EQ(state().isShowType, 1);
    EXPECT_EQ(mark(Star::mark), 0);
    EXPECT_EQ(fault<Star::DrawReply>(Star::DrawAsk{}), status::notHere);
    pass(1);
    // One letter each, for his rank, for his popularity and for the chests that he left unopened.
    for (const char* title : {"幸运榜上有名", "人气王就是你", "星环下的箱子"})
        EXPECT_EQ(letters(title).size(), 1U) << title;
    EXPECT_EQ(fault<Star::DrawReply>(Star::DrawAsk{}), status::notHere);
}

}  // namespace
