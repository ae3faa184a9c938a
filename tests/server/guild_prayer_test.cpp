// What a guild's prayers bring, and when the next one is due.
#include "server/guild_prayer.hpp"

#include "message/guild_prayer.hpp"
#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "support/on_server.hpp"

namespace {

// Sends prayer requests as a logged-in player and checks the reply, the purse and the guild
// itself. The fixture founds a guild, keeps a pointer to it in own, and sets the player to exactly
// the level at which prayers open. Tests move the clock with pass() and add lamps with light(),
// which works on the guild directly and costs the player nothing.
class GuildPrayers : public OnServer {
protected:
    GuildPrayers() {
        foundGuild(player, "新的灯", 1);
        own = guildOf(player);
        player.role().roleLevel = openingLevel("guild_prayer");
        player.earn(money::diamonds, 1000);
        pass(0);
    }
    void pass(std::int64_t seconds) {  // and nobody else comes
        engine.setWallTime(engine.wallTime() + static_cast<double>(seconds));
        // Marks the guild as already lived up to the new time. Otherwise its inhabitants could
        // join or light lamps meanwhile, and the exact counts below would not hold.
        own->livedTo = GameServer::now();
    }
    void light(std::int32_t lamps) {  // by others
        while (lamps-- > 0) lightLamp(server, *own, "bob", *guildTables().prayers.find(1), GameServer::now());
    }
    Prayers prayers() { return caller.replyTo<PrayersReply>(PrayersAsk{}).as<PrayersReply>().prayers; }

    Guild* own{};
};

TEST_F(GuildPrayers, BringWhatTheLampIsWorth) {
    const std::int64_t exp = own->exp;
    const auto reply = caller.replyTo<PrayReply>(PrayAsk{3}).as<PrayReply>();
    EXPECT_EQ(player.money(money::diamonds), 800);
    // isCrit is a factor here, not a flag: at 2 the same lamp would bring 30,000 points and 100
    // guild experience.
    EXPECT_EQ(player.money(money::guildPoints), 15'000 * reply.isCrit);
    EXPECT_EQ(own->exp, exp + 50 * reply.isCrit);
    EXPECT_EQ(own->memberOf(player.role().roleId)->givenToday(), 15'000 * reply.isCrit);
    EXPECT_EQ(reply.prayers.isQf, 3);
    EXPECT_EQ(reply.prayers.qfJindu, 1);
    EXPECT_EQ(reply.prayers.qfRenshu, 1);
    EXPECT_EQ(reply.prayers.guildPoint, player.money(money::guildPoints));
}

TEST_F(GuildPrayers, AreRefusedForNothing) {
    EXPECT_EQ(status(PrayAsk{4}), guild::lampUnknown);
    player.role().roleLevel = openingLevel("guild_prayer") - 1;
    EXPECT_EQ(status(PrayAsk{1}), status::notYet);
    player.role().roleLevel = openingLevel("guild_prayer");
    // 1000 - 951 leaves 49, too little even for lamp 1. The same 49 at the end show that no
    // refusal took money.
    player.pay(money::diamonds, 951);
    EXPECT_EQ(status(PrayAsk{1}), status::tooFewDiamonds);
    release(server, *own, player.role().roleId);
    EXPECT_EQ(status(PrayAsk{1}), guild::noGuild);
    EXPECT_EQ(status(PrayersAsk{}), guild::noGuild);
    EXPECT_EQ(player.money(money::diamonds), 49);
}

// It is nine in the morning.
TEST_F(GuildPrayers, AreDueInEachWatch) {
    ASSERT_EQ(status(PrayAsk{1}), 0);
    // 15:00 is still the same watch, 17:00 is the next one. qfRenshu starts again with the watch,
    // while qfJindu adds up over the day (1 + 1 = 2) and is 0 again at 01:00.
    pass(6 * anHour);
    EXPECT_EQ(status(PrayAsk{2}), guild::prayedAlready);
    EXPECT_EQ(prayers().isQf, 1);
    pass(2 * anHour);
    EXPECT_EQ(prayers().isQf, 0);
    EXPECT_EQ(prayers().qfRenshu, 0);
    ASSERT_EQ(status(PrayAsk{2}), 0);
    EXPECT_EQ(prayers().qfJindu, 2);
    pass(8 * anHour);
    EXPECT_EQ(prayers().qfJindu, 0);
}

TEST_F(GuildPrayers, OpenEachChestOnceADay) {
    light(11);
    EXPECT_TRUE(prayers().qfAwards.empty());
    EXPECT_EQ(status(PrayerChestAsk{12}), guild::chestNotReady);
    light(13);
    EXPECT_EQ(prayers().qfAwards, (std::vector{12, 24}));
    const std::int64_t gold = player.money(money::gold);
    // 24 lamps burn, but 13 is no chest of this guild's table, so passing a number is not enough.
    EXPECT_EQ(status(PrayerChestAsk{13}), guild::chestNotReady);
    ASSERT_EQ(status(PrayerChestAsk{12}), 0);
    EXPECT_EQ(status(PrayerChestAsk{12}), guild::chestNotReady);
    EXPECT_EQ(player.money(money::gold), gold + 8000);
    EXPECT_EQ(prayers().qfAwards, std::vector{24});

    // The same for whoever goes to another guild; and a guild that grows keeps today's chests.
    own->level = 2;
    EXPECT_EQ(prayers().qfAwardId, 1);
    pass(aDay);
    EXPECT_EQ(prayers().qfAwardId, 2);
    light(13);
    EXPECT_EQ(prayers().qfAwards, std::vector{13});
}

}  // namespace
