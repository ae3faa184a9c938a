// Eggs, bags, the chessboard and the pot: what chance gives keeps to the tables, and nothing is lost.
#include "message/chessboard.hpp"
#include "message/eggs.hpp"
#include "message/hatching.hpp"
#include "message/lucky_bags.hpp"
#include "message/mail.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/cornucopia.hpp"
#include "server/bag.hpp"
#include "server/events.hpp"
#include "server/recharge.hpp"
#include "support/chances.hpp"
#include "support/on_event_days.hpp"

namespace {

using namespace property_index;

// Plays the games of chance of the fair through their requests and checks limits, prices, prizes
// and the letters for what was left. Each game runs on certain days, so a test first passes days
// until its game is open, then credits recharges or writes progress straight into the event page.
// The tests of chance repeat one draw thousands of times and compare the counts with the weights.
// They restore or stock up the tries beforehand, as the ordinary limits would stop them early.
class Fair : public OnEventDays {
protected:
    std::int64_t diamonds() { return player.money(money::diamonds); }
    // This ends only because each of these items takes a place of its own.
    void fillBag() {
        while (hasRoom(player)) player.give(112023001, 1);
    }
};

// --- four eggs ---

TEST_F(Fair, FourEggsMakeANumberOfDiamonds) {
    constexpr std::int32_t first = 1047;
    const auto hit = [this](std::int32_t egg) { return fault<EggHitReply>(EggHitAsk{EggHitAsk::hit, first, egg}); };
    const auto claimed = [this] { return fault<EggHitReply>(EggHitAsk{EggHitAsk::claim, first, 4}); };
    EXPECT_EQ(mark(HIT_EGG_1), 4);
    // The eggs are hit in order, so the second is refused before the first.
    EXPECT_EQ(hit(2), status::notUsable);
    for (const std::int32_t egg : {1, 2, 3, 4}) EXPECT_EQ(hit(egg), 0);
    EXPECT_EQ(hit(4), status::usedUp);
    EXPECT_EQ(hit(5), status::notHere);
    EXPECT_EQ(claimed(), status::notUsable) << "he has not recharged";
    credit(player, "one", 100);
    const auto values = told<EggsReply>(EggsAsk{first}).eggHisValue;
    // Three eggs give the digits and the fourth multiplies: 6, 5, 0 and 4 make 650 times 4, that
    // is 2600. The balance is read after the recharge, so that the difference is the prize alone.
    const std::int64_t number = 100 * values.at(1) + 10 * values.at(2) + values.at(3), before = diamonds();
    EXPECT_GE(number, 600);
    EXPECT_LT(number, 800);
    EXPECT_EQ(mark(HIT_EGG_1), 1);
    EXPECT_EQ(claimed(), 0);
    EXPECT_EQ(claimed(), status::usedUp);
    EXPECT_EQ(diamonds(), before + number * values.at(4));
    EXPECT_EQ(mark(HIT_EGG_1), 0);
    pass(7);
    EXPECT_EQ(fault<EggsReply>(EggsAsk{first}), EggsReply::isOver);
}

TEST_F(Fair, EggsThatNobodyTookComeByMail) {
    for (const std::int32_t egg : {1, 2, 3}) told<EggHitReply>(EggHitAsk{EggHitAsk::hit, 1047, egg});
    pass(7);
    EXPECT_EQ(letters("碎蛋里的钻石").size(), 1U);
}

TEST_F(Fair, TheLastEggKeepsToItsTable) {
    std::map<std::int32_t, std::int32_t> came;
    for (int time = 0; time < 3'000; ++time) {
        // Beginning anew gives four whole eggs again. Otherwise the second round would find them
        // used up.
        begin(player, 1047);
        for (const std::int32_t egg : {1, 2, 3, 4}) told<EggHitReply>(EggHitAsk{EggHitAsk::hit, 1047, egg});
        ++came[told<EggsReply>(EggsAsk{1047}).eggHisValue.at(4)];
    }
    // Of 3,000 rounds about 750 should bring 3, 1,500 bring 4 and 750 bring 5.
    expectChances(came, {{3, 25}, {4, 50}, {5, 25}});
}

// --- the golden egg ---

TEST_F(Fair, TheGoldenEggTakesMalletsThatRechargesBring) {
    const auto hit = [this](std::int32_t times) { return fault<GoldenEggHitReply>(GoldenEggHitAsk{times}); };
    pass(6);
    EXPECT_EQ(hit(1), GoldenEggHitReply::noMallets);
    credit(player, "one", 30);
    EXPECT_EQ(told<GoldenEggReply>(GoldenEggAsk{}).zdCount, 5);
    credit(player, "two", 30);
    // The sums of one day are added up: 30 brings five mallets and 60 another five. The next day
    // starts from nothing, so 30 brings five again.
    EXPECT_EQ(told<GoldenEggReply>(GoldenEggAsk{}).zdCount, 10) << "sixty yuan on one day";
    pass(1);
    credit(player, "three", 30);
    EXPECT_EQ(told<GoldenEggReply>(GoldenEggAsk{}).zdCount, 15) << "and anew on the next";
    fillBag();
    // Plenty of mallets, so that the loop below ends with a full bag and not for want of mallets.
    // Gold needs no place and lets it go on.
    pageOf(player, 3002).done[0] = 1000;
    int outcome = 0;
    while (outcome == 0) outcome = hit(1);
    EXPECT_EQ(outcome, status::bagFull) << "sooner or later it is no gold";
    player.state<Pack>().items.clear();
    const std::int32_t left = told<GoldenEggReply>(GoldenEggAsk{}).zdCount;
    EXPECT_EQ(hit(10), 0);
    EXPECT_EQ(told<GoldenEggReply>(GoldenEggAsk{}).zdCount, std::max(0, left - 10));
}

TEST_F(Fair, TheGoldenEggKeepsToItsTable) {
    pass(6);
    std::map<std::string, std::int32_t> came, weights;
    // Item and amount together name a prize, as the same item may come in several amounts. The
    // weight is assigned and not added, so each pair may stand in the table just once.
    for (const Value& prize : eventValue("zadan").list())
        weights[text(prize[0].integer(), "x", prize[1].integer())] = static_cast<std::int32_t>(prize[4].integer());
    pageOf(player, 3002).done[0] = 10'000;
    for (int time = 0; time < 10'000; ++time) {
        const ItemEntry won = told<GoldenEggHitReply>(GoldenEggHitAsk{1}).awards.front();
        ++came[text(won.mId, "x", won.amount)];
    }
    expectChances(came, weights);
}

// --- lucky bags ---

TEST_F(Fair, SixBagsHoldSixPrizesAndThenThereAreNewOnes) {
    pass(11);
    player.earn(money::diamonds, 1000);
    const auto open = [this](std::int32_t bag) { return fault<LuckyBagOpenReply>(LuckyBagOpenAsk{bag}); };
    const std::int64_t before = diamonds();
    std::vector<LuckyPrize> prizes = told<LuckyBagsReply>(LuckyBagsAsk{}).luckyBags;
    ASSERT_EQ(prizes.size(), 6U);
    EXPECT_EQ(open(0), status::notHere);
    for (std::int32_t bag = 1; bag <= 6; ++bag) {
        const auto opened = told<LuckyBagOpenReply>(LuckyBagOpenAsk{bag});
        // Each opened bag must take exactly one prize out of the list shown before, so none comes
        // twice and none is made up.
        EXPECT_EQ(std::erase_if(prizes, [&](const auto& one) { return one.libId == opened.gotStatus.at(bag); }), 1U);
        EXPECT_EQ(opened.luckyBags.size(), bag == 6 ? 6U : 0U);
        // The sixth bag is left out, because new bags lie there by then and trying it again would
        // open one of them.
        EXPECT_EQ(bag == 6 || open(bag) == status::usedUp, true) << bag;
    }
    std::int64_t won = 0;
    EXPECT_EQ(told<LuckyBagsReply>(LuckyBagsAsk{}).gotStatus.at(1), 0);
    // Six bags were opened for five prices, as one a day is free. Together they cost 360.
    for (const std::int64_t price : {30, 50, 70, 90, 120}) won -= price;
    // Diamonds among the prizes come in hundreds. With 200 won the balance falls by 160, and -160
    // + 360 = 200 leaves no remainder.
    EXPECT_EQ((diamonds() - before - won) % 100, 0) << "but for diamonds that were in them";
    EXPECT_EQ(fault<LuckyBagsRenewReply>(LuckyBagsRenewAsk{}), 0);
    EXPECT_EQ(fault<LuckyBagsRenewReply>(LuckyBagsRenewAsk{}), status::usedUp);
    player.pay(money::diamonds, diamonds());
    EXPECT_EQ(open(1), status::tooFewDiamonds);
    pass(1);
    fillBag();
    // Each bag is refused alike, whatever is in it, so trying tells nothing about which one holds
    // diamonds.
    for (int bag = 1; bag <= 6; ++bag) EXPECT_EQ(open(bag), status::bagFull) << "nobody tries until diamonds come";
    EXPECT_EQ(told<LuckyBagsReply>(LuckyBagsAsk{}).freeLotteryTimes, 0);
}

// --- hatching ---

TEST_F(Fair, OneEggHatchesAtATime) {
    pass(21);
    const auto put = [this](std::int32_t egg) { return fault<HatchStartReply>(HatchStartAsk{egg}); };
    const auto take = [this](std::int32_t egg) { return fault<HatchClaimReply>(HatchClaimAsk{egg}); };
    EXPECT_EQ(put(2), status::tooFewItems);
    EXPECT_EQ(put(1), 0);
    EXPECT_EQ(put(1), status::notUsable);
    EXPECT_EQ(take(1), status::notYet);
    wait(3599);
    EXPECT_EQ(take(1), status::notYet);
    // Now 3601 seconds have passed. Further down exactly 3600 are enough.
    wait(2);
    EXPECT_EQ(take(2), status::notHere);
    const std::int64_t gold = player.money(money::gold);
    EXPECT_EQ(take(1), 0);
    EXPECT_EQ(take(1), status::notHere);
    EXPECT_GE(player.money(money::gold), gold + 20'000);
    credit(player, "one", 6);
    put(1);
    wait(3600);
    EXPECT_NE(told<HatchClaimReply>(HatchClaimAsk{1}).doubleReward, 0);
    put(1);
    // The activity ends with an egg still in the nest, and what it holds comes by letter.
    pass(7);
    EXPECT_EQ(letters("蛋自己孵好了").size(), 1U);
}

// --- the chessboard ---

TEST_F(Fair, TheBoardPaysWhatLiesOnItsSquares) {
    pass(21);
    EXPECT_EQ(mark(CHESSBOARD_RP), 2);
    credit(player, "one", 100);
    EXPECT_EQ(mark(CHESSBOARD_RP), 12);
    for (int time = 0; time < 12; ++time) {
        const std::int32_t from = told<ChessReply>(ChessAsk{}).curStep;
        const std::int64_t before = diamonds();
        const ChessReply thrown = told<ChessReply>(ChessAsk{ChessAsk::draw});
        // The throw is cut off at the last square: from 25 a five leads to 28, not 30. It can be
        // more than the sum, as a square may send him further.
        EXPECT_GE(thrown.curStep, std::min(28, from + thrown.curChessNum));
        EXPECT_EQ(diamonds(), before + (thrown.items.empty() ? 0 : thrown.items.front().amount));
        // Square 28 is shown once in the answer to the throw and is the start, 0, when asked
        // again.
        EXPECT_EQ(told<ChessReply>(ChessAsk{}).curStep, thrown.curStep % 28);
    }
    EXPECT_EQ(fault<ChessReply>(ChessAsk{ChessAsk::draw}), status::usedUp);
    // Written into the page as a very large recharge, to have throws enough for 10,000 rounds.
    pageOf(player, 1049).paid[10'000] = 100;
    std::map<std::int32_t, std::int32_t> came;
    for (int time = 0; time < 10'000; ++time) ++came[told<ChessReply>(ChessAsk{ChessAsk::draw}).curChessNum];
    expectChances(came, {{1, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 1}, {6, 1}});
}

TEST_F(Fair, ThrowsThatWerePaidForAreThrownForHim) {
    constexpr const char* letter = "替你走完的棋";
    pass(21);
    for (const char* order : {"one", "two", "three"}) credit(player, order, 100);
    pass(4);
    ASSERT_EQ(letters(letter).size(), 1U);
    EXPECT_EQ(letters(letter).front().items.size(), 1U) << "all the diamonds together";
    pass(24);
    pass(4);
    // Two throws are there without any recharge, as the test above shows, but these are not thrown
    // for him.
    EXPECT_EQ(letters(letter).size(), 1U) << "he has paid for none";
}

// --- the pot ---

TEST_F(Fair, ThePotGivesBackMoreThreeTimes) {
    pass(7);
    const auto play = [this] { return fault<CornucopiaPlayReply>(CornucopiaPlayAsk{}); };
    EXPECT_EQ(play(), status::notUsable);
    credit(player, "one", 50);
    // The recharge brought diamonds too. They are taken away to show that the stake is asked for
    // separately.
    player.pay(money::diamonds, diamonds());
    EXPECT_EQ(play(), status::tooFewDiamonds);
    player.earn(money::diamonds, 500);
    const auto won = told<CornucopiaPlayReply>(CornucopiaPlayAsk{});
    // The stake is 500, and a field gives so many hundredths of it: 120 would be 500 * 120 / 100 =
    // 5 * 120 = 600.
    EXPECT_EQ(won.diamond, 5 * potFields().at(static_cast<std::size_t>(won.rangeIndex)).hundredths);
    // Equal to the prize alone, so the 500 he had were all paid as the stake.
    EXPECT_EQ(diamonds(), won.diamond);
    EXPECT_EQ(play(), status::notUsable) << "the next one needs more";
    credit(player, "two", 200);
    for (int step : {2, 3}) EXPECT_EQ(play(), 0) << step;
    EXPECT_EQ(play(), status::usedUp);
}

TEST_F(Fair, ThePotKeepsToItsTable) {
    std::map<std::int32_t, std::int32_t> came, weights;
    std::int32_t at = 0;
    // The weights are numbered in the order of the fields, which is what rangeIndex counts as
    // well.
    for (const PotField& field : potFields()) weights[at++] = field.weight;
    pass(7);
    pageOf(player, 3015).paid[2000] = 1;
    player.earn(money::diamonds, 1000);
    for (int time = 0; time < 10'000; ++time) {
        // Makes each play the first one again. Without it the stakes would rise and the fourth
        // play would be refused.
        pageOf(player, 3015).taken[0] = 0;
        ++came[told<CornucopiaPlayReply>(CornucopiaPlayAsk{}).rangeIndex];
    }
    expectChances(came, weights);
}

}  // namespace
