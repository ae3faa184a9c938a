// The parade.
#include "message/parade.hpp"

#include "message/mail.hpp"
#include "server/events.hpp"
#include "support/chances.hpp"
#include "support/on_event_days.hpp"

namespace {

// The event's number, under which its page of the player's state is found.
constexpr std::int32_t parade = 1044;

// Sends a player round the parade and checks where he lands, what it costs and what it pays. Most
// of it goes through requests, but done hands out the stored page itself, so a test can put him on
// a chosen step or give him a lucky die before it asks. The constructor sets level 40, the lowest
// that is admitted, empties the purse and moves the days on until the event runs.
class Parade : public OnEventDays {
protected:
    Parade() {
        player.reachLevel(40);
        player.pay(money::diamonds, player.money(money::diamonds));
        pass(7);
    }
    // A reference, so writing to it changes what the server knows. Key 0 holds the steps walked, 1
    // the lucky dice and 2 the day on which the shop stands.
    std::map<std::int32_t, std::int64_t>& done() { return pageOf(player, parade).done; }
    ParadeReply state() { return told<ParadeReply>(ParadeAsk{}); }
};

TEST_F(Parade, GoesOnFromWhereItStoodAndIsFreeFiveTimesADay) {
    // The step of the loop also ends the day, so the rolls after the loop fall on a third day with
    // free dice of its own.
    for (int day = 0; day < 2; ++day, pass(1)) {
        const std::int32_t free = state().freeDiceTimes;
        EXPECT_GE(free, 5);
        for (int roll = 0; roll < 5; ++roll) {
            const ParadeReply before = state();
            const RollReply after = told<RollReply>(RollAsk{1});
            // Rounds are turned into steps so that passing the start does not look like going
            // back. With sixty steps a round, going from 59 to 2 of the next round is 2 + 60 - 59
            // = 3.
            const std::int32_t way =
                after.curStep + paradeSteps * after.tourTimes - before.curStep - paradeSteps * before.tourTimes;
            EXPECT_EQ(way, after.point + after.movePoint);
            EXPECT_EQ(after.score, before.score + 10);
        }
    }
    // The free rolls, the dice items and the purse all have to be used up before a roll can fail
    // for want of diamonds.
    for (int roll = 0; roll < 5; ++roll) told<RollReply>(RollAsk{1});
    player.take(221011021, player.held(221011021));  // what chance gave on top
    player.pay(money::diamonds, player.money(money::diamonds));
    EXPECT_EQ(fault<RollReply>(RollAsk{1}), status::tooFewDiamonds);
    EXPECT_EQ(fault<RollReply>(RollAsk{7}), status::notHere);
    // 110 diamonds have to cover ten rolls and one more. Dice found during the ten are removed, or
    // the last roll would not need diamonds.
    player.earn(money::diamonds, 110);
    EXPECT_EQ(fault<RollReply>(RollAsk{10}), 0);
    player.take(221011021, player.held(221011021));
    EXPECT_EQ(fault<RollReply>(RollAsk{1}), 0);
    EXPECT_EQ(player.money(money::diamonds) % 10, 0) << "and what lay there";
}

TEST_F(Parade, IsForThoseOfItsLevel) {
    player.setProperty(property_index::LV, 39);
    EXPECT_EQ(mark(property_index::ATT_40915), 0);
    EXPECT_EQ(fault<ParadeReply>(ParadeAsk{}), status::notYet);
    EXPECT_EQ(fault<ParadeShopReply>(ParadeShopAsk{}), status::notYet);
    player.setProperty(property_index::LV, 40);
    EXPECT_EQ(fault<ParadeReply>(ParadeAsk{}), 0);
    EXPECT_GT(mark(property_index::ATT_40915), 0);
}

TEST_F(Parade, TakesALuckyDieAtItsWordAndThanksForRounds) {
    EXPECT_EQ(fault<LuckyDieReply>(LuckyDieAsk{3}), status::tooFewItems);
    // 58 steps and a 3 make 61: one round of sixty and one step beyond, which is step 2 counted
    // from one. One of the two lucky dice remains, so the refused 7 costs none.
    done() = {{0, 58}, {1, 2}};
    EXPECT_EQ(fault<LuckyDieReply>(LuckyDieAsk{7}), status::notHere);
    EXPECT_EQ(fault<TourAwardsReply>(TourAwardsAsk{1, 1}), status::notUsable);
    const LuckyDieReply reply = told<LuckyDieReply>(LuckyDieAsk{3});
    EXPECT_EQ(reply.curStep, 2);
    EXPECT_EQ(reply.tourTimes, 1);
    EXPECT_EQ(reply.tourAwardTimes, 1);
    EXPECT_EQ(reply.luckyDiceTimes, 1);
    EXPECT_EQ(fault<TourAwardsReply>(TourAwardsAsk{1, 1}), 0);
    EXPECT_EQ(fault<TourAwardsReply>(TourAwardsAsk{1, 1}), status::usedUp);
    // One finished round does not open the award for two.
    EXPECT_EQ(fault<TourAwardsReply>(TourAwardsAsk{1, 2}), status::notUsable);
    EXPECT_EQ(told<TourAwardsReply>(TourAwardsAsk{}).awards, (std::map<std::int32_t, std::int32_t>{{1, 0}}));
}

TEST_F(Parade, EveryStepKeepsItsPromise) {
    enum Came : std::int32_t { luckyDie, oneMore, shop, blownOn, blownBack, gold, honour };
    std::map<std::int32_t, std::int32_t> came;
    for (int roll = 0; roll < 10'000; ++roll) {
        // Each roll starts with one lucky die and spends it, so any die left in the reply was
        // given by the step.
        done()[1] = 1;
        done()[2] = 0;  // no shop stands there
        const std::int32_t from = state().curStep;
        const LuckyDieReply after = told<LuckyDieReply>(LuckyDieAsk{1 + roll % 6});
        const ParadeStepRow& step = *Table<ParadeStepRow>().find(after.curStep);
        ASSERT_EQ((from + after.point + after.movePoint - 1) % paradeSteps + 1, after.curStep);
        // This relies on the order of the step types: those before wind give exactly one award,
        // while wind and what follows may give none.
        ASSERT_TRUE(step.type >= ParadeStepRow::wind || after.awards.size() == 1) << after.curStep;
        const ItemId found = after.awards.empty() ? 0 : after.awards.front().mId;
        // A surprise is told by what it left behind: a die, else an item, else it must have been
        // the shop.
        if (step.type == ParadeStepRow::surprise) ++came[after.luckyDiceTimes ? luckyDie : found ? oneMore : shop];
        if (step.type == ParadeStepRow::change && step.awards.list().size() == 2)
            ++came[found == 221051001 ? gold : honour];
        // The sum is the step before the wind moved him. Step 29 is left out of the even chance of
        // being blown on or back.
        if (after.movePoint != 0 && from + after.point != 29) ++came[after.movePoint > 0 ? blownOn : blownBack];
        // Emptied after each roll, or the finds of ten thousand rolls would pile up in the pack.
        std::erase_if(player.state<Pack>().items, [](const PackItem&) { return true; });
    }
    const auto weigh = [&](const std::map<std::int32_t, std::int32_t>& weights) {
        std::map<std::int32_t, std::int32_t> some;
        // Picks one group of outcomes, as each group has weights of its own. An outcome that never
        // came is entered as 0 and is not left out.
        for (const auto& [what, weight] : weights) some[what] = came[what];
        expectChances(some, weights);
    };
    weigh({{luckyDie, 4}, {oneMore, 3}, {shop, 3}});
    weigh({{blownOn, 1}, {blownBack, 1}});
    weigh({{gold, 1}, {honour, 1}});
}

TEST_F(Parade, RestsTwoHoursBeforeItsEndAndPaysThen) {
    for (int roll = 0; roll < 5; ++roll) told<RollReply>(RollAsk{1});
    // 130 steps are two rounds of sixty and ten more. No award is claimed in this test, so both
    // rounds are still owed at the end.
    done()[0] = 130;
    pass(14);
    constexpr std::int32_t goods = 1001;
    done()[2] = today();  // the shop stands there
    done()[goods] = 3;
    EXPECT_EQ(state().shopExists, 1);
    EXPECT_GT(mark(property_index::ATT_40915), 0);
    // Leads to the moment when the rest begins. The page can still be read from then on, but
    // rolling and buying are refused.
    wait(state().actLastTime - paradeRest);
    EXPECT_EQ(fault<RollReply>(RollAsk{1}), paradeIsOver);
    EXPECT_EQ(fault<ParadeShopReply>(ParadeShopAsk{ParadeShopAsk::buy, goods, 1}), paradeIsOver);
    EXPECT_EQ(state().shopExists, 0);
    EXPECT_EQ(mark(property_index::ATT_40915), 0);
    wait(paradeRest);
    const std::vector<MailRecord> thanks = letters("巡游的谢礼");
    ASSERT_EQ(thanks.size(), 1U);
    EXPECT_EQ(thanks[0].items[0].amount, 20) << "for two rounds";
}

}  // namespace
