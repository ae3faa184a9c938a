// What the guild's shop sells, to whom, and how often.
#include "message/guild_shop.hpp"

#include "message/rules/guild.hpp"
#include "message/rules/restocking.hpp"
#include "server/guild.hpp"
#include "support/on_server.hpp"

namespace {

// Buys from the guild's two counters, the exchange with its daily limits and the stall with its
// few things, and checks stock and guild points. Both helpers go through the connected client, so
// each purchase is judged as a player's request.
class GuildShops : public OnServer {
protected:
    GuildShops() {
        foundGuild(player, "新的灯", 1);
        player.earn(money::guildPoints, 26'000);
    }
    int exchange(std::int32_t row, std::int32_t times) {
        return status(GuildExchangeAsk{GuildExchangeAsk::exchange, row, times});
    }
    GuildStallReply stall(std::int32_t type = GuildStallAsk::look) {
        return caller.replyTo<GuildStallReply>(GuildStallAsk{type}).as<GuildStallReply>();
    }
};

TEST_F(GuildShops, ExchangeSoManyADay) {
    constexpr std::int32_t wax = 3;  // 2500 each, ten a day
    const GuildExchangeRow& row = *guildTables().exchanges.find(wax);
    ASSERT_EQ(exchange(wax, 8), 0);
    EXPECT_EQ(player.held(row.itemId), 8);
    EXPECT_EQ(player.money(money::guildPoints), 6000);
    // 8 + 3 would be eleven of ten. Three would also cost 7500 with only 6000 left, so the answer
    // shows that the limit is checked before the price.
    for (const std::int32_t times : {3, 0, -1}) EXPECT_EQ(exchange(wax, times), status::usedUp) << times;
    EXPECT_EQ(exchange(1, 1), guild::tooLittleContribution);
    EXPECT_EQ(exchange(99, 1), status::notHere);
    ASSERT_EQ(exchange(wax, 2), 0);
    EXPECT_EQ(player.money(money::guildPoints), 1000);

    // With 3500 points he could pay for one, so only the limit can refuse him. NewDays::run then
    // clears the count without moving the clock.
    player.earn(money::guildPoints, 2500);
    EXPECT_EQ(exchange(wax, 1), status::usedUp);
    NewDays::run(player);
    EXPECT_EQ(exchange(wax, 1), 0);
    release(server, *guildOf(player), player.role().roleId);
    EXPECT_EQ(status(GuildExchangeAsk{}), guild::noGuild);
}

TEST_F(GuildShops, SellEachThingOfTheStallOnce) {
    ASSERT_EQ(stall().itemStateList, (Joined{"1_0", "2_0", "3_0", "4_0"}));
    ASSERT_EQ(status(GuildStallBuyAsk{2}), 0);
    EXPECT_EQ(status(GuildStallBuyAsk{2}), status::usedUp);
    EXPECT_EQ(stall().itemStateList[1], "2_1");
    EXPECT_EQ(player.money(money::guildPoints), 21'000);
    const GuildStallReply others = stall(GuildStallAsk::others);
    // New goods come unsold, so the mark on the second place is gone.
    EXPECT_EQ(others.itemStateList[1], "2_0");
    EXPECT_EQ(others.freeRefreshCount, 1);
    EXPECT_EQ(others.remainTime, guildRestocking().pause);
}

}  // namespace
