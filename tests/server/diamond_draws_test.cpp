// Draws that give diamonds back several times over.
#include "message/diamond_draws.hpp"

#include "message/tables.hpp"
#include "server/events.hpp"
#include "support/chances.hpp"
#include "support/on_event_days.hpp"

namespace {

// A draw costs diamonds and gives back a multiple of them, with a pause after each and a further
// share for VIPs. The player starts with exactly 20 diamonds, so each later draw is paid from what
// the ones before it gave. The tests follow the balance, the share that is kept until the VIP
// level is reached, and how often each multiple comes.
class DiamondDraws : public OnEventDays {
protected:
    DiamondDraws() {
        player.pay(money::diamonds, player.money(money::diamonds));
        player.earn(money::diamonds, 20);
    }
    DiamondDrawReply draw() { return told<DiamondDrawReply>(DiamondDrawAsk{}); }
};

TEST_F(DiamondDraws, AreFourAndTakeTheirTime) {
    std::int64_t held = 20;
    for (const DiamondDrawRow& row : Table<DiamondDrawRow>()) {
        EXPECT_EQ(mark(property_index::ATT_40791), 1);
        const DiamondDrawReply won = draw();
        held += won.diamond - row.costDiamond;
        // The multiple is in percent: a price of 20 at 150 would give 30.
        EXPECT_EQ(won.diamond, row.costDiamond * won.multiple / 100);
        EXPECT_EQ(player.money(money::diamonds), held);
        EXPECT_EQ(won.coolDownTime, row.coolDownTime);
        EXPECT_EQ(mark(property_index::ATT_40791), 0);
        EXPECT_NE(fault<DiamondDrawReply>(DiamondDrawAsk{}), 0);
        wait(row.coolDownTime);
    }
    pass(3);
    // Even three days later there is no fifth draw: the number is for the whole activity and not
    // for each day.
    EXPECT_EQ(fault<DiamondDrawReply>(DiamondDrawAsk{}), status::usedUp);
}

TEST_F(DiamondDraws, KeepThePartOfAVipForHim) {
    const std::int64_t won = draw().diamond;
    EXPECT_EQ(fault<DiamondRecordsReply>(DiamondRecordsAsk{1, 1}), status::notUsable);
    // There is no second draw yet, so it has no record either.
    EXPECT_EQ(fault<DiamondRecordsReply>(DiamondRecordsAsk{1, 2}), status::notHere);
    player.role().vip = 3;
    EXPECT_EQ(mark(property_index::ATT_40791), 2);
    const std::int64_t before = player.money(money::diamonds);
    EXPECT_EQ(told<DiamondRecordsReply>(DiamondRecordsAsk{1, 1}).recordList.front().state, DiamondRecord::taken);
    // The share kept for a VIP is twice what the draw gave.
    EXPECT_EQ(player.money(money::diamonds), before + 2 * won);
    EXPECT_EQ(fault<DiamondRecordsReply>(DiamondRecordsAsk{1, 1}), status::usedUp);
    wait(7200);
    const DiamondDrawReply second = draw();
    // Now the reply's sum includes the share: a plain win of 30 brings 60 more, so 60 of 90, or
    // two thirds.
    EXPECT_EQ(second.exDiamond * 3, second.diamond * 2) << "at once";
    EXPECT_EQ(fault<DiamondRecordsReply>(DiamondRecordsAsk{1, 2}), status::usedUp);
}

TEST_F(DiamondDraws, MultiplyAsTheirTableSays) {
    std::map<std::int32_t, std::int32_t> came, weights;
    for (const auto& one : Table<DiamondDrawRow>().find(1)->ratio) weights[one.multiple] = one.weight;
    player.earn(money::diamonds, 1000);
    for (int times = 0; times < 10'000; ++times) {
        ++came[draw().multiple];
        // Replacing the page forgets the draw and its pause, so that each round uses the first
        // row, whose weights are compared. The beginning is kept, or the activity would lose its
        // place in time.
        pageOf(player, 1038) = {1038, pageOf(player, 1038).begun};
    }
    expectChances(came, weights);
}

}  // namespace
