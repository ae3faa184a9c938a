// The money tree.
#include "message/money_tree.hpp"

#include "message/tables.hpp"
#include "support/chances.hpp"
#include "support/on_event_days.hpp"

namespace {

// Both tests shake as one player and compare the replies with his purse and the server's own
// table.
class MoneyTree : public OnEventDays {};

TEST_F(MoneyTree, GivesWhatItsTablePromises) {
    std::map<std::int32_t, std::int32_t> weights, came;
    for (const ShakeLuckRow& luck : Table<ShakeLuckRow>()) weights[luck.id] = luck.weight;
    player.earn(money::diamonds, 1'000'000);
    for (int times = 0; times < 10'000; times += shakesAtOnce) {
        // A day allows 400 shakes, so a new day begins at 0, 400, 800 and so on. The batch size
        // has to divide 400 for this to hit.
        if (times % 400 == 0) pass(1);
        const std::int64_t gold = player.money(money::gold);
        std::int64_t fallen = 0;
        for (const Shaken& one : told<ShakeReply>(ShakeAsk{shakesAtOnce}).moneyJbCrit) {
            ++came[one.type];
            fallen += one.value;
        }
        ASSERT_EQ(player.money(money::gold), gold + fallen);
    }
    expectChances(came, weights);
}

TEST_F(MoneyTree, GetsDearerAndRests) {
    player.pay(money::diamonds, player.money(money::diamonds));
    player.earn(money::diamonds, 59);
    EXPECT_EQ(fault<ShakeReply>(ShakeAsk{10}), status::tooFewDiamonds);
    EXPECT_EQ(fault<ShakeReply>(ShakeAsk{-3}), status::notHere);
    EXPECT_EQ(fault<ShakeReply>(ShakeAsk{2}), 0);
    // Two shakes cost 5 and 6, which leaves 48. Ten at a flat 5 would cost 50, so the refusal at
    // 59 above shows that the price rises.
    EXPECT_EQ(player.money(money::diamonds), 59 - 5 - 6);
    player.earn(money::diamonds, 1'000'000);
    // Thirty-nine batches of ten after the first two make 392. Ten more would pass 400 and are
    // refused whole, while eight fit exactly.
    for (int times = 2; times < 392; times += 10) EXPECT_EQ(fault<ShakeReply>(ShakeAsk{10}), 0);
    EXPECT_EQ(fault<ShakeReply>(ShakeAsk{10}), status::usedUp);
    EXPECT_EQ(told<ShakeReply>(ShakeAsk{8}).zCount, 0);
    pass(1);
    EXPECT_EQ(told<MoneyTreeReply>(MoneyTreeAsk{}).zCount, 400);
}

}  // namespace
