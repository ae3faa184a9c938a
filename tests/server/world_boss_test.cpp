// The world boss, seen from a bare client: everybody's blows count, and each costs an attack.
#include <gtest/gtest.h>

#include "message/pack.hpp"
#include "message/rules/extras.hpp"
#include "message/rules/world_boss.hpp"
#include "message/world_boss.hpp"
#include "platform/engine.hpp"
#include "server/campaign.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"
#include "server/inhabitants.hpp"
#include "server/ranking.hpp"
#include "support/caller.hpp"
#include "support/folder.hpp"

namespace {

std::int64_t told = 0;
// Listens to the deeds that the server reports, for as long as the program runs. The sum is shared
// by all tests here, so a test that reads it sets it to 0 first.
const Deeds blows{[](Player&, Deed deed, std::int64_t count, std::int32_t) {
    if (deed == Deed::worldBossFought) told += count;
}};

class Striking : public ::testing::Test {
protected:
    Striking() {
        caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
        caller.ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = "ann"});
        heard<RoleLoginReply>(RoleLoginAsk{});
        player().reachLevel(33);
        // Cards in the line-up are trained to the player's level; the others in the pack are left
        // as they are.
        for (PackItem& item : player().state<Pack>().items)
            if (item.property(item_property::TEAM_SLOT)) train(player(), item, 33);
    }
    Player& player() { return server.player("ann"); }
    // For requests that must succeed: a status other than 0 fails the test under the name of the
    // request. Where a refusal is expected, the tests ask the caller directly.
    template <class Reply, class Ask>
    Reply heard(const Ask& ask) {
        const Caller::Heard answer = caller.replyTo<Reply>(ask);
        EXPECT_EQ(answer.status, 0) << Ask::format().name;
        return answer.as<Reply>();
    }
    BossStateReply state() { return heard<BossStateReply>(BossStateAsk{}); }
    std::int32_t attacksLeft() {
        const BossStateReply now = state();
        // What a day allows, less what was used, plus what was added. After one blow that is 10 -
        // 1 + 0 = 9.
        return worldBossRules().attacks - now.attackCount + now.addAttackCount;
    }

    TestFolder folder;
    Engine engine{{.writable = folder.path()}};
    GameServer server;
    Caller caller{server};
};

TEST_F(Striking, IsCountedAndPaid) {
    BossStateReply boss = state();
    ASSERT_TRUE(findWorldBoss(boss.bossId));
    EXPECT_GT(boss.curHpPercent, 0);
    EXPECT_GT(boss.startToEndTime, 0);
    EXPECT_EQ(boss.rank, 0);
    EXPECT_EQ(boss.ranking.size(), 3U);

    told = 0;
    const std::int64_t honour = player().money(money::honour);
    const BossFightReply one = heard<BossFightReply>(BossFightAsk{BossFightAsk::one});
    ASSERT_EQ(one.fightResultList.size(), 1U);
    // The honour is paid at once, and is exactly what the reply tells.
    EXPECT_EQ(player().money(money::honour), honour + one.fightResultList[0].accRy);
    boss = state();
    EXPECT_EQ(boss.hurt, one.fightResultList[0].totalHurt);
    EXPECT_GT(boss.rank, 0);
    EXPECT_EQ(attacksLeft(), 9);
    EXPECT_GT(boss.attackRemainTime, 0);

    // All that are left are fought in one request, with a result for each. Together with the first
    // blow that makes the ten deeds counted below.
    EXPECT_EQ(heard<BossFightReply>(BossFightAsk{BossFightAsk::all}).fightResultList.size(), 9U);
    EXPECT_EQ(caller.replyTo<BossFightReply>(BossFightAsk{}).status, status::usedUp);
    EXPECT_EQ(told, 10);

    // For diamonds, and with a drum.
    player().setProperty(property_index::VIPLV, 10);
    const std::int64_t diamonds = player().money(money::diamonds);
    heard<BuyBossAttackReply>(BuyBossAttackAsk{});
    // The price is that of the first purchase.
    EXPECT_EQ(player().money(money::diamonds), diamonds - priceOf(Extra::worldBoss, 1));
    EXPECT_EQ(state().vipBuyCount, 1);
    constexpr ItemId drum = 221011013;
    player().give(drum, 1);
    // The drum is named by its slot as well as its id. It has just been given, so it is looked for
    // at the end of the pack.
    heard<UseItemReply>(UseItemAsk{.index = player().state<Pack>().items.back().index, .amount = 1, .mId = drum});
    // All ten were used up, so these three come from the purchase and the drum together.
    EXPECT_EQ(attacksLeft(), 3);
}

// From the weakest to the strongest: what is told of them is what their line-ups do.
TEST_F(Striking, IsWorthWhatItIsToTheTown) {
    const std::vector<TeamSide>& town = inhabitants(server);
    // One in forty is enough to cover the range, as each takes a whole fight.
    for (std::size_t at = 0; at < town.size(); at += 40) {
        const TeamSide& one = town[at];
        LineUp boss = bossAlone(server, findWorldBoss(1)->model, one.tarLvl);
        // So much life that the boss outlasts the fight. If it fell, the damage would stop at its
        // life and say nothing about the strength of the line-up.
        boss.front().att[property_index::MAX_HP] = boss.front().life = std::int64_t{1} << 45;
        const std::int64_t hurt = damageTo(2, server.fights.resolve(lineUpOf(server, 1, one), boss, 7));
        // The measured worth is a sum, and is divided by twice the attacks of a day to compare it
        // with one fight, so by 20 where there are ten.
        const std::int64_t known = measured("boss").ofInhabitant(one) / (2 * worldBossRules().attacks);
        // A rough agreement is asked for: for a damage of 1000 the known value must lie between
        // 500 and 2000.
        EXPECT_GT(known, hurt / 2) << one.tarLvl;
        EXPECT_LT(known, hurt * 2) << one.tarLvl;
    }
}

TEST_F(Striking, IsSeenByOthers) {
    Caller other(server);
    other.ask(AccountLoginAsk{.accountId = "bob", .serverId = 1});
    other.ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = "bob"});
    other.replyTo<RoleLoginReply>(RoleLoginAsk{});
    // Bob has to be logged in before ann strikes, for the push goes out with the blow, and he has
    // asked for nothing about the boss himself.
    heard<BossFightReply>(BossFightAsk{BossFightAsk::one});
    EXPECT_TRUE(other.reply(PropertyPush::id).as<PropertyPush>().find(property_index::BOSS_CHANGED));
}

TEST_F(Striking, HonourBuysAsMuchAsADayAllows) {
    const HonourGoods& goods = *honourGoods().begin();
    const HonourBuyAsk one{.index = goods.id, .amount = 1};
    const auto refusal = [&](HonourBuyAsk ask) { return caller.replyTo<HonourBuyReply>(ask).status; };
    EXPECT_NE(refusal(one), 0) << "without any";
    player().earn(money::honour, 1'000'000);
    EXPECT_EQ(heard<HonourBuyReply>(one).bought.at(goods.id), 1);
    EXPECT_EQ(player().held(goods.item), goods.amount);
    EXPECT_EQ(player().money(money::honour), 1'000'000 - goods.price);
    // One is bought already, so even the full limit is now one too many.
    EXPECT_EQ(refusal({.index = goods.id, .amount = goods.limit}), status::usedUp);
    // A negative amount is refused like one that is too large; reckoned with, it would turn the
    // price into a gain.
    EXPECT_EQ(refusal({.index = goods.id, .amount = -1}), status::usedUp);
    EXPECT_EQ(refusal({.index = 999, .amount = 1}), status::notHere);
    // A new day clears the counts, so the list of what was bought is empty again.
    NewDays::run(player());
    EXPECT_TRUE(heard<HonourShopReply>(HonourShopAsk{}).bought.empty());
}

}  // namespace
