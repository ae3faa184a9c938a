// What the arcane trees ask for, and what they do in a battle.
#include "message/arcane.hpp"

#include "server/growth.hpp"
#include "support/on_server.hpp"

namespace {

using namespace item_property;
using namespace property_index;

// Two different cards, so that each can stand in a place of its own.
constexpr ItemId card = 231004001, other = 231004002;

// A player with level, gold and charm in plenty, so that what is refused in these tests is refused
// by the rules of the trees, unless a test takes something away.
class ArcaneOnServer : public OnServer {
protected:
    ArcaneOnServer() {
        player.setProperty(LV, 70);
        player.earn(money::gold, 1'000'000'000);
        player.earn(money::charm, 100'000);
        player.role().vip = 3;
    }
    int grow(std::int32_t node, int levels = 1) {
        int fault = 0;
        while (levels-- > 0) fault = status(ArcaneNodeAsk{node});
        return fault;
    }
    ArcaneState tree(std::int32_t which) { return caller.ask(ArcaneAsk{which}).as<ArcaneReply>(); }
};

TEST_F(ArcaneOnServer, LightsWaitForTheirParents) {
    EXPECT_EQ(grow(10201), status::notYet);
    // Ten levels open 10201 but not 10202. Twenty more make 30, the highest level, so one further
    // step is refused as used up.
    EXPECT_EQ(grow(10101, 10), 0);
    EXPECT_EQ(grow(10201, 15), 0);
    EXPECT_EQ(grow(10202), status::notYet) << "it wants 15";
    EXPECT_EQ(grow(10101, 20), 0);
    EXPECT_EQ(grow(10101), status::usedUp);
    EXPECT_EQ(grow(99), status::notUsable);
    EXPECT_EQ(grow(10202, 15), 0);
    EXPECT_EQ(grow(10301, 15), 0);
    EXPECT_EQ(grow(10401), status::notYet) << "one of two parents";
    EXPECT_EQ(grow(10302, 15), 0);
    EXPECT_EQ(grow(10401), 0);
}

TEST_F(ArcaneOnServer, TheNextTreeWaitsForWhatWasSpentOnTheLast) {
    EXPECT_EQ(grow(20101), status::notYet);
    // These 29 levels cost 1520 in all, which is enough to open the second tree.
    grow(10101, 29);
    EXPECT_EQ(tree(1).typeCostMlMap[1], 1520);
    EXPECT_EQ(tree(2).mfSignMap[2], 1);
    player.setProperty(LV, 49);
    // Forgets the earlier replies, so that the next state is the one told at level 49.
    caller.heard().clear();
    EXPECT_EQ(tree(2).mfSignMap[2], 0);
    player.setProperty(LV, 50);
    EXPECT_EQ(grow(20101), 0);
    EXPECT_EQ(tree(2).mfTree[20101], 1);
}

TEST_F(ArcaneOnServer, AllPointsComeBackAndNoGold) {
    // Nothing has been spent yet, so there is nothing to give back.
    EXPECT_EQ(status(ArcaneResetAsk{}), status::notUsable);
    grow(10101, 30);
    EXPECT_EQ(status(ArcaneDoorAsk{}), 0);
    // Noted after the growing has been paid for: the reset must return all the charm but leave the
    // gold as it is here.
    const std::int64_t gold = player.money(money::gold);
    EXPECT_EQ(status(ArcaneResetAsk{}), status::tooFewDiamonds);
    player.earn(money::diamonds, 200);
    // Without VIP the level decides: 49 is refused and 50 is enough.
    player.role().vip = 0;
    player.setProperty(LV, 49);
    EXPECT_EQ(status(ArcaneResetAsk{}), status::notYet);
    player.setProperty(LV, 50);
    EXPECT_EQ(status(ArcaneResetAsk{}), 0);
    EXPECT_EQ(player.money(money::charm), 100'000);
    EXPECT_EQ(player.money(money::gold), gold);
    const ArcaneState now = tree(1);
    EXPECT_EQ(now.mfTree.at(10101) + now.mfTreeLevMap.at(1) + *now.costMlSum, 0);
    EXPECT_EQ(now.growthLev, 20) << "the door stays open";
    EXPECT_EQ(status(ArcaneDoorAsk{}), status::notYet);
}

TEST_F(ArcaneOnServer, WhoStandsThereGains) {
    const auto stand = [&](ItemId id, std::int64_t slot, std::int64_t cell) {
        // The places are written straight into the item, so the attack values have to be reckoned
        // before they are compared.
        PackItem& one = *player.item(give(id));
        one.propertys[TEAM_SLOT] = slot;
        one.propertys[GRID_CELL] = cell;
    };
    // Cell 1 is in front and cell 4 behind, which matters for the node 20201 below. The third card
    // gets no place.
    stand(card, 1, 1);
    stand(other, 2, 4);
    const std::int32_t spare = give(card);
    // Lists the attacks in the order of the pack: the two who stand, then the spare one.
    const auto attacks = [&] {
        std::vector<std::int64_t> all;
        for (const PackItem& one : player.state<Pack>().items) all.push_back(one.property(ATK));
        return all;
    };
    reckon(player);
    const auto before = attacks();
    grow(10101, 30);
    const auto after = attacks();
    EXPECT_EQ(after[0], before[0] + 1305);
    EXPECT_EQ(after[1], before[1] + 1305);
    EXPECT_EQ(player.item(spare)->property(ATK), before[2]) << "he stands nowhere";
    grow(20101, 15);
    // Measured again after 20101, so that the last comparison shows 20201 alone.
    const auto both = attacks();
    grow(20201, 10);
    EXPECT_EQ(attacks()[0], both[0]) << "the front gains nothing";
    EXPECT_GT(attacks()[1], both[1]);
}

// One against one, with more of something on a side.
class ArcaneBattle : public OnServer {
protected:
    static constexpr std::int32_t fighter = 631500101;
    // Adds up the first hit on one side over 30 seeds. Two calls use the same seeds, so a
    // difference between their sums comes from the properties or the life that was passed and not
    // from luck.
    std::int64_t hurtOf(std::int32_t side, const PropertyMap& own, const PropertyMap& others, std::int64_t life = 0) {
        std::int64_t sum = 0;
        for (std::uint32_t seed = 1; seed <= 30; ++seed) {
            // Built anew for each seed, since the properties are written into the line-ups.
            LineUp mine = server.fights.lineUpOf(1, {fighter}), theirs = server.fights.lineUpOf(2, {fighter});
            for (const auto& [id, value] : own) mine[0].att[id] = value;
            for (const auto& [id, value] : others) theirs[0].att[id] = value;
            mine[0].life = life;
            const FightReport report = server.fights.resolve(mine, theirs, seed);
            // The first hit on that side: how long the battle lasts doesn't matter.
            for (const BoutRecord& bout : report.bouts)
                if (!bout.targets.empty() && sideOf(bout.targets[0].tar) == side) {
                    for (const auto& [code, amount] : bout.targets[0].hurts) sum += amount;
                    break;
                }
        }
        return sum;
    }
};

TEST_F(ArcaneBattle, FollowsWhatWasLearnt) {
    constexpr std::int32_t pierce = 116, block = 119, blockBreak = 121, fury = 142, wall = 143;
    const PropertyMap armoured{{DEF, 100'000}};
    EXPECT_GT(hurtOf(2, {{pierce, 5000}}, armoured), hurtOf(2, {}, armoured));
    EXPECT_LT(hurtOf(2, {}, {{block, 10'000}}), hurtOf(2, {}, {}));
    EXPECT_GT(hurtOf(2, {{blockBreak, 10'000}}, {{block, 10'000}}), hurtOf(2, {}, {{block, 10'000}}));
    // Fury adds nothing at the default life of 0, which stands for unhurt; with 100 left it does.
    EXPECT_EQ(hurtOf(2, {{fury, 10'000}}, {}), hurtOf(2, {}, {})) << "nobody is wounded yet";
    EXPECT_GT(hurtOf(2, {{fury, 10'000}}, {}, 100), hurtOf(2, {}, {}, 100));
    // The hits on side 1 count here, as the wall belongs to the wounded defender. Both calls have
    // the same DEF.
    EXPECT_LT(hurtOf(1, {{wall, 10'000}, {DEF, 5000}}, {}, 100), hurtOf(1, {{DEF, 5000}}, {}, 100));
}

TEST_F(ArcaneBattle, WhoIsHealedTakesHeart) {
    constexpr std::int32_t healer = 631500601, heartens = 141;
    const auto dealt = [&](std::int64_t heart) {
        LineUp mine = server.fights.lineUpOf(1, {fighter, healer}), theirs = server.fights.lineUpOf(2, {fighter});
        mine[1].att[heartens] = heart;
        // With so much life nobody falls, so both battles run equally long and the healed fighter
        // has time to use what he gained.
        theirs[0].att[MAX_HP] = mine[0].att[MAX_HP] = 1'000'000'000;  // up to the last round
        return damageTo(2, server.fights.resolve(mine, theirs, 1));
    };
    EXPECT_GT(dealt(3000), dealt(0));
}

}  // namespace
