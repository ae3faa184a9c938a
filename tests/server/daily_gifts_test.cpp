// What the activity hub gives for levels, and for coming back: over the days, and for crystals.
#include <gmock/gmock.h>

#include "message/crystals.hpp"
#include "message/daily_gifts.hpp"
#include "message/rules/daily_gifts.hpp"
#include "server/events.hpp"
#include "server/recharge.hpp"
#include "support/on_event_days.hpp"

namespace {

using namespace property_index;
using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::Pair;

// The gifts of the activity hub are tested by their rules for opening, claiming once and running
// out. Each test moves the days with pass, meets a condition such as a level, a recharge or a
// login, and then claims through requests. The red marks are compared along the way, because they
// have to follow what is still open. Refusals tell apart what does not exist, what is not open yet
// and what was already taken.
class DailyGiftsOf : public OnEventDays {};

TEST_F(DailyGiftsOf, LevelsAreGivenOnce) {
    EXPECT_EQ(fault<LevelGiftReply>(LevelGiftAsk{16}), LevelGiftReply::notReached);
    player.reachLevel(25);
    // Levels 16, 20 and 25 are now reached and open.
    EXPECT_EQ(mark(REAND_DENGJIJL), 3);
    EXPECT_EQ(fault<LevelGiftReply>(LevelGiftAsk{20}), 0);
    EXPECT_EQ(fault<LevelGiftReply>(LevelGiftAsk{20}), LevelGiftReply::alreadyTaken);
    // No gift belongs to level 17, which is something else than a gift not reached.
    EXPECT_EQ(fault<LevelGiftReply>(LevelGiftAsk{17}), status::notHere);
    // A gift that was taken leaves the list, and the higher level 25 does not wait for 16.
    EXPECT_THAT(told<LevelGiftsReply>(LevelGiftsAsk{}).awards, ElementsAre(Pair(16, 1), Pair(25, 1)));
    EXPECT_EQ(mark(REAND_DENGJIJL), 2);
}

// Sixty days of somebody who comes each day, of one who comes now and then, and of one who was away for a month.
TEST_F(DailyGiftsOf, TheLadderWaitsForWhoStaysAway) {
    bool (*const comings[])(int) = {[](int) { return true; }, [](int day) { return day % 3 == 0 || day % 7 == 0; },
                                    [](int day) { return day < 10 || day > 40; }};
    for (const auto comes : comings) {
        // All three patterns run on the same player, so each starts from the step where the one
        // before it stopped.
        std::int32_t days = told<DayGiftReply>(DayGiftAsk{}).days;
        for (int day = 0; day < 60; ++day, pass(1)) {
            // Skipping still runs pass(1) in the head of the loop, so the day goes by without a
            // visit.
            if (!comes(day)) continue;
            const auto state = told<DayGiftReply>(DayGiftAsk{});
            // Only days with a visit move the ladder. After the last step the rest is 0, and it
            // begins again with row 1.
            EXPECT_EQ(state.days, days % ladderDays);
            EXPECT_EQ(state.sign, ladder_sign::waiting);
            EXPECT_EQ(mark(READND_TTHL_REDP), 1);
            const auto got = told<DayGiftClaimReply>(DayGiftClaimAsk{});
            EXPECT_EQ(got.items, dailyGifts().ladder.find(days % ladderDays + 1)->gifts);
            EXPECT_EQ(fault<DayGiftClaimReply>(DayGiftClaimAsk{}), status::usedUp);
            EXPECT_EQ(told<DayGiftReply>(DayGiftAsk{}).sign, ladder_sign::taken);
            EXPECT_EQ(mark(READND_TTHL_REDP), 0);
            ++days;
        }
    }
}

TEST_F(DailyGiftsOf, ThreeLaddersOpenWithRecharges) {
    pass(14);
    const auto signs = [&] { return told<LaddersReply>(LaddersAsk{}).signMap; };
    EXPECT_THAT(signs(), ElementsAre(Pair(1, 0), Pair(2, 0), Pair(3, 0)));
    EXPECT_EQ(fault<LadderClaimReply>(LadderClaimAsk{1}), status::notUsable);
    credit(player, "one", 30);
    // The recharge of 30 opens the first two ladders but does not reach the third.
    EXPECT_THAT(signs(), ElementsAre(Pair(1, 1), Pair(2, 1), Pair(3, 0)));
    EXPECT_EQ(fault<LadderClaimReply>(LadderClaimAsk{2}), 0);
    EXPECT_EQ(fault<LadderClaimReply>(LadderClaimAsk{2}), status::usedUp);
    EXPECT_EQ(fault<LadderClaimReply>(LadderClaimAsk{4}), status::notHere);
    EXPECT_EQ(mark(READND_TTHL_NEW), 1);
    pass(1);
    const auto next = told<LaddersReply>(LaddersAsk{});
    // Only the ladder that was claimed moves a step on. The first is open too, but stays at 0
    // until somebody takes its gift.
    EXPECT_THAT(next.daysMap, ElementsAre(Pair(1, 0), Pair(2, 1), Pair(3, 0)));
    // The next step opens with the new day and needs no further recharge.
    EXPECT_EQ(next.signMap.at(2), 1);
    pass(6);
    EXPECT_EQ(fault<LadderClaimReply>(LadderClaimAsk{2}), status::notUsable) << "over";
}

TEST_F(DailyGiftsOf, DaysWithALoginAreCounted) {
    EXPECT_EQ(fault<LoginDaysReply>(LoginDaysAsk{}), status::notHere);
    pass(14);
    EXPECT_EQ(told<LoginDaysReply>(LoginDaysAsk{}).curDay, 1);
    pass(2);
    // Two days went by, but only the one with a visit counts, so it is the second day and not the
    // third.
    EXPECT_EQ(told<LoginDaysReply>(LoginDaysAsk{}).curDay, 2);
    EXPECT_EQ(fault<LoginDayReply>(LoginDayAsk{3}), status::notUsable);
    EXPECT_EQ(mark(READND_DLYL_REDP), 2);
    EXPECT_EQ(fault<LoginDayReply>(LoginDayAsk{1}), 0);
    EXPECT_EQ(fault<LoginDayReply>(LoginDayAsk{1}), status::usedUp);
    EXPECT_THAT(told<LoginDaysReply>(LoginDaysAsk{}).signMap, ElementsAre(Pair(1, 1)));
}

TEST_F(DailyGiftsOf, TheSeventhLoginMakesAVip) {
    pass(14);
    // The claim itself is the visit of each day, so none may be left out before the last one.
    for (int day = 1; day < ladderDays; ++day, pass(1)) EXPECT_EQ(fault<LoginDayReply>(LoginDayAsk{day}), 0);
    EXPECT_EQ(player.role().vip, 0);
    const std::int64_t stamina = player.property(MAX_TILI);
    EXPECT_EQ(fault<LoginDayReply>(LoginDayAsk{ladderDays}), 0);
    EXPECT_EQ(player.role().vip, 2);
    EXPECT_GT(player.property(MAX_TILI), stamina) << "with all that the level brings";
    EXPECT_EQ(player.property(VIPEXP), 0) << "but nothing was paid";
    credit(player, "one", 6);
    // A small recharge earns less than level 2 by itself. The level that was given must not be
    // lowered to what was paid for.
    EXPECT_EQ(player.role().vip, 2);
}

TEST_F(DailyGiftsOf, OpeningDaysKeepTheSecondHelping) {
    const auto take = [&](std::int32_t day) {
        return told<OpeningDaysReply>(OpeningDaysAsk{day, OpeningDaysAsk::claim});
    };
    EXPECT_EQ(fault<OpeningDaysReply>(OpeningDaysAsk{2, OpeningDaysAsk::claim}), status::notUsable);
    // Taken without a VIP level, so the second helping of this day remains open.
    EXPECT_EQ(take(1).isDoubleAward, 0);
    pass(2);
    player.setProperty(VIPLV, 3);
    const auto both = take(2);
    EXPECT_EQ(both.isDoubleAward, 1);
    EXPECT_EQ(both.itemList.front().amount, 300);
    // The second day was paid double at once, and the first is listed because its second helping
    // can now be fetched.
    EXPECT_THAT(both.vipNotGetAwardList, ElementsAre(1));
    EXPECT_EQ(mark(ACTIVE_SIGN), 2) << "what was left of the first day, and the third";
    EXPECT_THAT(take(1).vipNotGetAwardList, IsEmpty());
    EXPECT_EQ(fault<OpeningDaysReply>(OpeningDaysAsk{1, OpeningDaysAsk::claim}), status::usedUp);
    // VIP level 3 is enough for the second day but not for the third, so only the plain gift is
    // paid here and the rest stays listed.
    EXPECT_THAT(take(3).vipNotGetAwardList, ElementsAre(3));
}

TEST_F(DailyGiftsOf, CrystalsBuyWhatTheyAreWorth) {
    const auto pack = [&](std::int32_t id) {
        return fault<CrystalPacksReply>(CrystalPacksAsk{CrystalPacksAsk::exchange, id});
    };
    const auto tier = [&](std::int32_t id) {
        return fault<CrystalTiersReply>(CrystalTiersAsk{CrystalTiersAsk::claim, id});
    };
    pass(7);
    player.reachLevel(12);
    EXPECT_EQ(tier(1), status::notUsable);
    credit(player, "one", 50);
    EXPECT_EQ(mark(ATT_40797), 1);
    EXPECT_EQ(tier(1), 0);
    EXPECT_EQ(tier(1), status::usedUp);
    EXPECT_EQ(player.money(money::crystals), 3000);
    // In the map 2 means taken and 1 ready: the recharge of 50 had reached both tiers.
    EXPECT_THAT(told<CrystalTiersReply>(CrystalTiersAsk{}).stateMap, ElementsAre(Pair(1, 2), Pair(2, 1)));
    // Read only now, after the recharge and the first tier, so that the difference below is the
    // price of the pack alone.
    const std::int64_t diamonds = player.money(money::diamonds);
    EXPECT_EQ(pack(2), status::notUsable) << "not at this level";
    EXPECT_EQ(pack(1), 0);
    EXPECT_EQ(pack(1), status::usedUp);
    // The pack costs all 3000 crystals and 100 diamonds besides.
    EXPECT_EQ(player.money(money::crystals), 0);
    EXPECT_EQ(player.money(money::diamonds), diamonds - 100);
    EXPECT_THAT(told<CrystalPacksReply>(CrystalPacksAsk{}).countMap, ElementsAre(Pair(1, 1)));
    EXPECT_EQ(tier(2), 0);
    EXPECT_EQ(mark(ATT_40797), 0);
}

}  // namespace
