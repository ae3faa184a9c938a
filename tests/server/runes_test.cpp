/*
 * Checks how runes are worn by a card, fed to one another and raised by their level table. The
 * fixture puts one card into the team and pays for feeding, so a test only has to give runes and
 * name a place. A worn rune is addressed by the index of its place, one in the bag by the index it
 * got there. Expected figures come from the rule functions, so the tests follow the tables and
 * compare them with what the server did to the card.
 */
#include "message/rules/runes.hpp"

#include "server/growth.hpp"
#include "support/on_server.hpp"

namespace {

using namespace item_property;

constexpr ItemId card = 231005001, attack = 400203001, life = 400203002, rate = 400203007, dust = 400201008;
// The first number is the position in the team, the second the place at that card. The fixture
// fills position 1 only.
constexpr RunePlace first{1, 1}, second{1, 2};

class RunesOnServer : public OnServer {
protected:
    // The slot is written straight into the item, so reckon() has to come after it to bring the
    // player's figures up to date with the team.
    RunesOnServer() {
        player.earn(money::gold, 1'000'000);
        player.give(card, 1);
        player.state<Pack>().items.back().propertys[TEAM_SLOT] = 1;
        reckon(player);
    }
    int wear(std::int32_t rune, RunePlace place) { return status(WearRuneAsk{WearRuneAsk::wear, place.index(), rune}); }
    // Looks the card up anew on each call, since the pack changes between calls. The card must be
    // in the pack.
    std::int64_t cardHas(std::int32_t property) {
        return std::ranges::find(player.state<Pack>().items, card, &PackItem::mId)->property(property);
    }
};

TEST_F(RunesOnServer, AreWornByWhoStandsThere) {
    const std::int32_t rune = give(attack), same = give(attack), other = give(life);
    EXPECT_EQ(wear(rune, {2, 1}), status::notUsable) << "nobody stands there";
    EXPECT_EQ(wear(rune, {1, 7}), status::notUsable);
    EXPECT_EQ(wear(99, first), status::notUsable);
    EXPECT_EQ(wear(give(dust), first), rune_status::notForWearing);
    // Taken before anything is worn, as the base for the sums below.
    const std::int64_t bare = cardHas(property_index::MAX_HP);
    EXPECT_EQ(wear(rune, first), 0);
    // One card cannot wear two runes of a kind in different places, but one may replace the other
    // in the same place.
    EXPECT_EQ(wear(same, second), rune_status::sameKind);
    EXPECT_EQ(wear(same, first), 0) << "in place of the other";
    EXPECT_EQ(player.item(same)->mId, attack);

    // Two of a suit: their gift is in per cent.
    const std::int64_t own = valueIn(G_CalculateRunePro({.mId = life}).propertys, property_index::MAX_HP);
    const auto reply = caller.ask(WearRuneAsk{WearRuneAsk::wear, second.index(), other}).as<WearRuneReply>();
    // The per cent apply to the card and the rune together, not to the card alone: with 1000 bare
    // and 100 from the rune, 1100 * 105 / 100 = 1155.
    EXPECT_EQ(cardHas(property_index::MAX_HP), (bare + own) * 105 / 100);
    ASSERT_EQ(reply.changeInfos.size(), 1U);
    EXPECT_EQ(reply.changeInfos[0].itemBaseInfo[0]->mId, life);
    // The change holds two entries: the rune at its place, and the one it left behind with amount
    // 0, so that the client can clear it.
    EXPECT_EQ(reply.changeInfos[0].itemBaseInfo[1]->amount, 0);

    EXPECT_EQ(status(WearRuneAsk{WearRuneAsk::takeOff, second.index()}), 0);
    EXPECT_EQ(status(WearRuneAsk{WearRuneAsk::takeOff, second.index()}), status::notUsable);
    // Taking off one of the pair also ends the gift of the suit. The attack rune still worn adds
    // nothing to this property.
    EXPECT_EQ(cardHas(property_index::MAX_HP), bare);
}

TEST_F(RunesOnServer, DevourWhatIsInTheBag) {
    const std::int32_t food = give(dust), worn = first.index();
    ASSERT_EQ(wear(give(attack), first), 0);
    // The first index is the rune that grows, the rest are its food. One index alone is therefore
    // the wrong amount, and an empty list names no rune at all.
    EXPECT_EQ(status(FeedRuneAsk{{worn}}), status::wrongAmount);
    EXPECT_EQ(status(FeedRuneAsk{{worn, worn}}), status::tooFewItems) << "itself";
    EXPECT_EQ(status(FeedRuneAsk{{food, worn}}), status::notUsable) << "only worn ones grow";
    EXPECT_EQ(status(FeedRuneAsk{}), status::notUsable);
    // The whole experience is compared and not RUNE_EXP, which holds only what is left over within
    // the current level.
    const std::int64_t gold = player.money(money::gold), before = G_ExpofRune(*player.item(worn));
    const auto reply = caller.ask(FeedRuneAsk{{worn, food, food}}).as<FeedRuneReply>();
    // The same food is listed twice but there is one piece of it: it adds 500 and costs 1000 gold
    // once.
    EXPECT_EQ(G_ExpofRune(*player.item(worn)), before + 500) << "it counts once";
    EXPECT_EQ(reply.lev, player.item(worn)->property(RUNE_LEVEL));
    EXPECT_EQ(reply.extExp, player.item(worn)->property(RUNE_EXP));
    EXPECT_EQ(gold - player.money(money::gold), 1000);
    player.pay(money::gold, player.money(money::gold));
    EXPECT_EQ(status(FeedRuneAsk{{worn, give(dust)}}), status::tooLittleGold);
}

TEST_F(RunesOnServer, GrowByTheirTable) {
    PackItem rune{.mId = rate};
    EXPECT_EQ(G_ExpofRune(rune), runeLevel(rate, 0)->all_exp);
    EXPECT_EQ(G_CanUptolv(rune, 0), 0);
    // The table holds running totals, so the way from level 0 to 3 is a difference of two rows.
    // One point less reaches only level 2.
    const std::int64_t toThird = runeLevel(rate, 3)->all_exp - runeLevel(rate, 0)->all_exp;
    EXPECT_EQ(G_CanUptolv(rune, toThird - 1), 2);
    EXPECT_EQ(G_CanUptolv(rune, toThird), 3);
    EXPECT_EQ(G_CanUptolv(rune, runeCap(rate) * 2), topRuneLevel(rate));
    // At the top level the surplus is dropped and not kept as experience.
    EXPECT_EQ(runeFedWith(rune, runeCap(rate) * 2).property(RUNE_EXP), 0);
    rune = runeFedWith(rune, toThird + 7);
    // Seven points more than level 3 needs stay as experience within that level.
    EXPECT_EQ(rune.property(RUNE_EXP), 7);
    // This property counts a hundredfold for the card.
    EXPECT_EQ(worthToCard(rune.propertys).at(202), rune.property(202) * 100);
}

}  // namespace
