// The stairs out of the sea, and the altar where its souls are spent.
#include "message/duel_ladder.hpp"

#include <gmock/gmock.h>

#include "message/pack.hpp"
#include "message/soul_altar.hpp"
#include "platform/calendar.hpp"
#include "support/on_server.hpp"

namespace {

using namespace duel_ladder;
using ::testing::SizeIs;

// The stairs are climbed in series of fights: a series won leads one step up, a series lost one
// step down. The tests make the player mighty or take his heroes away to settle the result, and
// move the clock to see fights come back. Fights earn coins, and the last test spends such coins
// on the altar, where things are drawn, turned into souls or broken into shards, and shards are
// exchanged for goods.
class Stairs : public OnServer {
protected:
    Stairs() {
        player.role().roleName = "ann";
        player.role().roleLevel = 60;
    }
    // The hero just given is the last in the pack, and his properties are replaced as a whole, so
    // level, team slot and cell have to be named again. His life is 9'000'000'000, which needs 64
    // bits.
    void becomeMighty() {
        constexpr std::int64_t strength = 90'000'000;
        player.give(231006001, 1);
        player.state<Pack>().items.back().propertys = {
            {property_index::LV, 60},        {property_index::ATK, strength},
            {property_index::DEF, strength}, {property_index::MAX_HP, 100 * strength},
            {item_property::TEAM_SLOT, 1},   {item_property::GRID_CELL, 2}};
    }
    DuelLadderReply state() { return answer<DuelLadderReply>(DuelLadderAsk{}); }
    DuelLadderFightReply fight() { return answer<DuelLadderFightReply>(DuelLadderFightAsk{}); }
};

TEST_F(Stairs, FiveFightsLeadUpOrDown) {
    becomeMighty();
    EXPECT_EQ(state().figthCount, 5);
    // The step does not change before the series is complete, however the fights go.
    for (int number = 1; number < series; ++number) EXPECT_EQ(fight().roleDw, 1);
    EXPECT_EQ(std::ranges::count(state().djs, won, [](const auto& one) { return one.second; }), series - 1);
    const DuelLadderFightReply last = fight();
    EXPECT_EQ(last.roleDw, 2);
    EXPECT_EQ(last.pwCount, 0);
    EXPECT_EQ(last.winRate, 100);
    EXPECT_EQ(status(DuelLadderFightAsk{}), status::usedUp);
    const DuelLadderReply next = state();
    // The new series is laid out at once, although no fight is left to begin it.
    EXPECT_EQ(std::ranges::count(next.djs, open, [](const auto& one) { return one.second; }), series) << "a new series";
    EXPECT_EQ(player.money(money::warCoins), next.shenhuen);

    // By invitation, and with nobody to fight for him.
    player.state<Pack>().items.clear();
    player.give(invitations[0], 1);
    // A copy, because using the invitation changes the pack it lies in.
    const PackItem invitation = player.state<Pack>().items.back();
    EXPECT_EQ(status(UseItemAsk{invitation.index, 1, invitation.mId}), 0);
    EXPECT_EQ(state().figthCount, 5);
    for (int number = 0; number < series; ++number) fight();
    EXPECT_EQ(state().roleDw, 1);
}

TEST_F(Stairs, FightsComeBackFromTheSecondVipLevelOn) {
    state();
    for (int number = 0; number < series; ++number) fight();
    engine.setWallTime(engine.wallTime() + aDay);
    EXPECT_EQ(state().figthCount, 0);
    EXPECT_EQ(state().nextFightCountTime, 0);
    player.role().vip = 2;
    engine.setWallTime(engine.wallTime() + 2 * anHour);
    // An hour brings one fight, and only the two hours since the VIP level count. The whole day
    // before it brings nothing afterwards.
    EXPECT_EQ(state().figthCount, 2);
}

TEST_F(Stairs, FightsComeBackAndAreSold) {
    player.role().vip = 2;
    player.earn(money::diamonds, 100);
    const std::int32_t before = state().figthCount, canBuy = state().canBuyCount;
    EXPECT_EQ(status(BuyCountAsk{property_index::READND_CROSS_COUNT, 5}), 0);
    EXPECT_EQ(state().figthCount, before + 5);
    EXPECT_EQ(state().canBuyCount, canBuy - 5);
    EXPECT_EQ(player.money(money::diamonds), 50);
    // The same five are dearer the second time, as the 50 that are left do not pay for them.
    EXPECT_EQ(status(BuyCountAsk{property_index::READND_CROSS_COUNT, 5}), status::tooFewDiamonds);
    EXPECT_EQ(state().nextFightCountTime, 0) << "none is missing";

    fight();
    EXPECT_EQ(state().nextFightCountTime, anHour);
    engine.setWallTime(engine.wallTime() + 5 * anHour);
    // One was missing and one came back. The other four hours are lost, because the fights do not
    // go beyond what he had after buying.
    EXPECT_EQ(state().figthCount, before + 5) << "and not more than that";
}

TEST_F(Stairs, SoulsAreDrawnChangedAndSpent) {
    player.earn(money::warCoins, 60);
    EXPECT_EQ(answer<SoulLampReply>(SoulLampAsk{}).lzId, 2);
    EXPECT_EQ(status(SoulDrawAsk{1}), status::notHere) << "two lamps are lit";
    const auto drawn = answer<SoulDrawReply>(SoulDrawAsk{2});
    EXPECT_EQ(drawn.lzId, 1);
    // What is left of the 60 coins does not pay for another draw.
    EXPECT_EQ(drawn.resNum, 0);
    ASSERT_THAT(drawn.gots, SizeIs(1));
    EXPECT_EQ(status(SoulDrawAsk{1}), status::tooFewItems);

    const std::int32_t index = drawn.gots[0].index;
    const SoulThingRow& thing = *Table<SoulThingRow>().find(drawn.gots[0].id);
    // The index is given twice, along with one that does not exist. The thing may be changed, and
    // its souls paid, only once.
    const auto changed = answer<SoulConvertReply>(SoulConvertAsk{{index, index, 99}});
    EXPECT_THAT(changed.changeList, SizeIs(1)) << "named twice";
    EXPECT_EQ(changed.resNum, thing.souls);
    EXPECT_EQ(status(SoulBreakAsk{{index}}), status::notHere) << "it is gone";

    player.earn(money::warCoins, 2000);
    std::int64_t shards = 0;
    for (int number = 0; number < 20; ++number)
        shards = *answer<SoulBreakReply>(SoulBreakAsk{{answer<SoulDrawReply>(SoulDrawAsk{1}).gots.at(0).index}}).spNum;
    ASSERT_GE(shards, 20);
    const ShardGoodsRow& goods = *Table<ShardGoodsRow>().find(1);
    EXPECT_EQ(answer<SoulExchangeReply>(SoulExchangeAsk{1, 2}).spNum, shards - 2 * goods.price);
    EXPECT_EQ(player.held(goods.item), 2 * goods.amount);
    // A negative amount would otherwise give shards back for goods never returned.
    EXPECT_EQ(status(SoulExchangeAsk{1, -1}), status::wrongAmount);
    EXPECT_EQ(status(SoulExchangeAsk{7, 90}), status::tooFewItems);
}

}  // namespace
