// The guild's red bags: whose money goes where, and what many of them open.
#include "message/guild_red_bags.hpp"

#include "message/rules/guild.hpp"
#include "platform/calendar.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "support/on_server.hpp"

namespace {

// Sends, grabs and counts guild red bags through two connected players of one guild. The fixture
// gives both level 20 and 1000 diamonds, founds the guild for the first and admits bob, whose
// requests go through the caller named other. Tests then compare purses, the list of open bags and
// the welfare chests, moving the clock by pass() or by setting it outright.
class GuildRedBags : public OnServer {
protected:
    GuildRedBags() {
        Player& bob = server.player("bob");
        // The role id has to be set before admit(), which finds bob by it.
        bob.role().roleId = Id64(8);
        bob.role().roleName = "bob";
        for (Player* one : {&player, &bob}) one->role().roleLevel = 20, one->earn(money::diamonds, 1000);
        foundGuild(player, "新的灯", 1);
        admit(server, *guildOf(player), Id64(8));
        other.ask(AccountLoginAsk{.accountId = "bob", .serverId = 1});
    }
    void pass(std::int64_t seconds) {
        engine.setWallTime(engine.wallTime() + static_cast<double>(seconds));
        guildOf(player)->livedTo = GameServer::now();  // and nobody else comes
    }
    std::vector<GuildBag> open(Caller& who) {
        return who.replyTo<GuildBagsReply>(GuildBagsAsk{}).as<GuildBagsReply>().robRedBagList;
    }
    WelfareReply welfare() { return caller.replyTo<WelfareReply>(WelfareAsk{}).as<WelfareReply>(); }

    Caller other{server};
};

TEST_F(GuildRedBags, GiveEverythingThatWasPutIn) {
    const std::int64_t exp = guildOf(player)->exp;
    const auto sent = caller.replyTo<SendGuildBagReply>(SendGuildBagAsk{SendGuildBagAsk::buy, guild::diamondBag});
    // The map goes from bag type to how many were sent today, so only the diamond bag's entry has
    // risen.
    EXPECT_EQ(sent.as<SendGuildBagReply>().redBagState, (std::map<std::int32_t, std::int32_t>{{0, 0}, {1, 1}, {2, 0}}));
    EXPECT_EQ(player.money(money::diamonds), 900);
    EXPECT_EQ(player.money(money::guildPoints), 7500);
    EXPECT_EQ(guildOf(player)->exp, exp + 30);
    EXPECT_EQ(server.player("bob").property(property_index::RED_BAG_PUSH), 1);

    // Three more come to take what is left.
    for (const std::int32_t row : {1, 2, 3}) {
        // Somebody can be in one guild at a time, so each of them leaves his own before he is
        // admitted here. That makes five members with the player and bob.
        release(server, *guildOf(server, roleOfInhabitant(row)), roleOfInhabitant(row));
        ASSERT_EQ(admit(server, *guildOf(player), roleOfInhabitant(row)), 0);
    }
    const GuildBag bag = open(caller).at(0);
    EXPECT_EQ(bag.type, guild::diamondBag);
    ASSERT_EQ(status(GrabGuildBagAsk{bag.redBagId}), 0);
    EXPECT_EQ(status(GrabGuildBagAsk{bag.redBagId}), status::notHere);
    // A bag that one has grabbed from leaves one's own list, though others can still take their
    // share.
    EXPECT_TRUE(open(caller).empty());
    pass(aDay / 2);
    const auto grabbed = other.replyTo<GrabGuildBagReply>(GrabGuildBagAsk{bag.redBagId});
    ASSERT_EQ(grabbed.status, 0);
    std::int64_t sum = 0, best = 0;
    for (const GuildBagShare& share : grabbed.as<GrabGuildBagReply>().robRecordList) {
        EXPECT_GT(share.money, 0);
        sum += share.money;
        // isBest is added up as a number, so a sum of 1 means that exactly one share is marked as
        // the best.
        best += share.isBest;
    }
    EXPECT_EQ(sum, bag.totalMoney);
    EXPECT_EQ(best, 1);
    // Bob began with 1000 and has spent nothing, so whatever is above that is his share.
    EXPECT_GT(server.player("bob").money(money::diamonds), 1000);
}

TEST_F(GuildRedBags, AreRefusedForNothing) {
    player.role().roleLevel = 19;
    EXPECT_EQ(status(SendGuildBagAsk{}), status::notYet);
    player.role().roleLevel = 20;
    // Bag types run from 0 to 2; the numbers just outside on both sides are refused.
    EXPECT_EQ(status(SendGuildBagAsk{SendGuildBagAsk::buy, 3}), status::notUsable);
    EXPECT_EQ(status(SendGuildBagAsk{SendGuildBagAsk::buy, -1}), status::notUsable);
    ASSERT_EQ(status(SendGuildBagAsk{}), 0);
    EXPECT_EQ(status(SendGuildBagAsk{}), status::usedUp);
    // The first bag cost 50, so 1000 - 50 - 900 leaves 50, while a diamond bag costs 100.
    player.pay(money::diamonds, 900);
    EXPECT_EQ(status(SendGuildBagAsk{SendGuildBagAsk::buy, guild::diamondBag}), status::tooFewDiamonds);
    EXPECT_EQ(player.money(money::diamonds), 50);
    const Id64 bag = open(caller).at(0).redBagId;
    release(server, *guildOf(player), Id64(8));
    EXPECT_EQ(other.ask(GrabGuildBagAsk{bag}).status, guild::noGuild);
    // The player has not grabbed from this bag, so it is gone because of its age: one second more
    // than a day.
    pass(aDay + 1);
    EXPECT_EQ(status(GrabGuildBagAsk{bag}), status::notHere);
    EXPECT_EQ(status(SendGuildBagAsk{SendGuildBagAsk::look}), 0);
}

// Where many live, many give, whether players come or not.
TEST_F(GuildRedBags, OpenChestsForEverybodyOnceADay) {
    EXPECT_EQ(status(WelfareChestAsk{0}), status::notYet);
    EXPECT_EQ(status(WelfareChestAsk{7}), status::notYet);
    release(server, *guildOf(player), player.role().roleId);
    ASSERT_EQ(admit(server, guilds(server).front(), player.role().roleId), 0);
    // Sets the clock directly and leaves livedTo alone, unlike pass(). The guild therefore has all
    // the time until 23:00 of the next day to live through, and its people send the bags that fill
    // the bar.
    engine.setWallTime(static_cast<double>(nextMidnight(GameServer::now()) + 23 * anHour));
    const WelfareReply evening = welfare();
    EXPECT_GE(evening.curSendNum, 15);
    ASSERT_EQ(evening.awardStateMap.at(0), guild::chestWaits);
    EXPECT_EQ(player.property(property_index::RED_WELFARE), 0);  // he doesn't play yet
    const std::int64_t gold = player.money(money::gold);
    ASSERT_EQ(status(WelfareChestAsk{0}), 0);
    EXPECT_EQ(player.money(money::gold), gold + 50'000);
    EXPECT_EQ(status(WelfareChestAsk{0}), status::usedUp);
    EXPECT_EQ(welfare().awardStateMap.at(0), guild::chestOpened);
}

}  // namespace
