// What guild tasks count, and what merit is worth.
#include "message/guild_tasks.hpp"

#include "message/rules/guild.hpp"
#include "platform/calendar.hpp"
#include "server/deeds.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "support/on_server.hpp"

namespace {

// Reports deeds directly to the server, claims the tasks they complete, and follows the
// achievement into chests, merit and the weekly dividend. Deeds go in through happened(), claims
// and looks through the client, and pass() carries the guilds over days. Dividends arrive as mail,
// so the tests read them back from the mailbox and take the guild's work out of the letter's text.
class GuildTasks : public OnServer {
protected:
    GuildTasks() {
        player.role().roleLevel = 40;
        foundGuild(player, "新的灯", 1);
    }
    GuildTasksReply ask(const GuildTasksAsk& ask = {}) {
        return caller.replyTo<GuildTasksReply>(ask).as<GuildTasksReply>();
    }
    // The id must be among the listed tasks, since the result of the search is dereferenced at
    // once.
    GuildTaskEntry task(std::int32_t id) {
        const auto tasks = ask().taskInfos;
        return *std::ranges::find(tasks, id, &GuildTaskEntry::taskId);
    }
    int claim(std::int32_t id) { return status(GuildTasksAsk{GuildTasksAsk::claim, id}); }
    // Those who live here without a player rest.
    void pass(std::int64_t days) {
        // Goes day by day with a heartbeat after each, so that the server meets every midnight
        // instead of one long jump. livedTo is moved first, so the heartbeat finds no time for the
        // inhabitants to work in.
        for (; days > 0; --days) {
            engine.setWallTime(engine.wallTime() + static_cast<double>(aDay));
            for (Guild& guild : guilds(server, 0)) guild.livedTo = GameServer::now();
            caller.replyTo<HeartbeatReply>(HeartbeatAsk{});
        }
    }
    DividendReply dividend() { return caller.replyTo<DividendReply>(DividendAsk{}).as<DividendReply>(); }
    std::vector<MailRecord> dividends() {  // that were paid
        auto mails = caller.replyTo<MailListReply>(MailListAsk{.pateCount = 100, .stype = mail::news, .pageIndex = 1})
                         .as<MailListReply>()
                         .mailInfos;
        // Other news lies in the same box; only the title tells a dividend apart.
        std::erase_if(mails, [](const MailRecord& mail) { return mail.titleStr != "墙上的道道"; });
        return mails;
    }
    static std::int64_t workIn(const MailRecord& letter) {  // of the guild
        // Skips the eight characters of the marker and reads digits up to the first other
        // character. The letter must contain the marker.
        return std::stoll(letter.contentStr.substr(letter.contentStr.find("<font>2,") + 8));
    }
};

TEST_F(GuildTasks, FollowOneAnother) {
    constexpr std::int32_t first = 100007, second = 100008;  // in the arena
    happened(player, Deed::arenaFought, 14);
    EXPECT_EQ(task(first).pass, 14);
    EXPECT_EQ(claim(first), status::notYet);
    EXPECT_EQ(task(second).is_get, GuildTaskEntry::hidden);
    // 14 + 12 = 26 fights are enough for both tasks, but the second stays closed until the first
    // is claimed. It then counts the fights already fought and is done at once.
    happened(player, Deed::arenaFought, 12);
    EXPECT_EQ(claim(second), status::notYet);
    ASSERT_EQ(claim(first), 0);
    EXPECT_EQ(claim(first), status::usedUp);
    EXPECT_EQ(task(second).is_get, GuildTaskEntry::done);
    ASSERT_EQ(claim(second), 0);
    EXPECT_EQ(ask().achieveValue, 15);
    pass(1);
    EXPECT_EQ(ask().achieveValue, 0);
    EXPECT_EQ(task(first).pass, 0);
    EXPECT_EQ(task(second).is_get, GuildTaskEntry::hidden);
}

// All of them on one day.
TEST_F(GuildTasks, FillTheBarAndOpenItsChests) {
    EXPECT_EQ(status(GuildTasksAsk{GuildTasksAsk::openChest, 0, 0}), status::notYet);
    for (const Deed deed : {Deed::stageWon, Deed::rebelFought, Deed::arenaFought, Deed::plundered,
                            Deed::guildBossFought, Deed::worldBossFought})
        happened(player, deed, 90);
    player.earn(money::guildPoints, 40'000);
    // Claims in the order of the table. This works only while each task stands there after the one
    // it follows.
    for (const GuildTaskRow& row : guildTables().tasks) EXPECT_EQ(claim(row.id), 0) << row.task_name;
    EXPECT_EQ(ask().achieveValue, 215);
    for (std::int32_t chest = 0; chest < 4; ++chest) {
        EXPECT_EQ(status(GuildTasksAsk{GuildTasksAsk::openChest, 0, chest}), 0);
        EXPECT_EQ(status(GuildTasksAsk{GuildTasksAsk::openChest, 0, chest}), status::usedUp);
    }
    EXPECT_EQ(status(GuildTasksAsk{GuildTasksAsk::openChest, 0, 4}), status::notYet);
    // One amount from each of the four chests, 40 together.
    EXPECT_EQ(player.money(money::merit), 7 + 9 + 11 + 13);

    // What its cards buy.
    const auto buy = [&](std::int32_t times) { return status(MeritShopAsk{MeritShopAsk::buy, 2, times}); };
    EXPECT_EQ(buy(1), status::notYet);
    guildOf(player)->level = 2;
    EXPECT_EQ(buy(0), status::usedUp);
    EXPECT_EQ(buy(1'000'000'000), status::usedUp);
    // Each costs 5 merit: nine would need 45, and eight use up the 40 exactly. The 91 left below
    // are 99 less these eight.
    EXPECT_NE(buy(9), 0);
    ASSERT_EQ(buy(8), 0);
    EXPECT_EQ(player.money(money::merit), 0);
    EXPECT_EQ(caller.replyTo<MeritShopReply>(MeritShopAsk{}).as<MeritShopReply>().leftItemList.at(2), 91);
}

TEST_F(GuildTasks, PayADividendWhenTheWeekIsOver) {
    happened(player, Deed::stageWon, 90);
    for (const std::int32_t id : {100001, 100002, 100003}) ASSERT_EQ(claim(id), 0);
    EXPECT_EQ(dividend().myAchieve, 30);
    EXPECT_EQ(dividend().guildAchieve, 30);
    EXPECT_EQ(dividend().awardZs, 250);  // half of the least that a guild gets
    // Seven days cross exactly one end of a week, whatever weekday the test begins on.
    pass(7);
    ASSERT_EQ(dividends().size(), 1U);
    EXPECT_EQ(dividends()[0].items, (ItemEntries{{221051002, 250}}));
    EXPECT_EQ(dividend().myAchieve, 0);
    pass(7);  // in which he has done nothing
    EXPECT_EQ(dividends().size(), 1U);
}

TEST_F(GuildTasks, ArePaidByEachGuildTheyWereDoneFor) {
    Guild& own = *guildOf(player);
    const auto isFree = [&](const TeamSide& one) { return !guildOf(server, one.roleId); };
    const auto friendly = std::ranges::find_if(inhabitants(server), isFree);
    ASSERT_NE(friendly, inhabitants(server).end());
    // With somebody else in it the guild outlives the player's leaving, and still has a week to
    // close and a dividend to pay.
    ASSERT_EQ(admit(server, own, friendly->roleId, GameServer::now()), 0);
    // Enough for two tasks, so that one can be claimed in each guild.
    happened(player, Deed::stageWon, 90);
    ASSERT_EQ(claim(100001), 0);
    const std::int64_t done = dividend().myAchieve;
    ASSERT_GT(done, 0);
    release(server, own, player.role().roleId);
    Guild& other =
        *std::ranges::find_if(guilds(server), [&](const Guild& one) { return &one != &own && !one.isFull(); });
    ASSERT_EQ(admit(server, other, player.role().roleId, GameServer::now()), 0);
    EXPECT_EQ(dividend().myAchieve, 0) << "he has done nothing here";
    ASSERT_EQ(claim(100002), 0);
    const DividendReply here = dividend();
    pass(7);
    const auto paid = dividends();
    // The newest letter comes first: paid[0] is from the guild he is in now, paid[1] from the one
    // he left.
    ASSERT_EQ(paid.size(), 2U);
    EXPECT_GE(workIn(paid[1]), done) << "his own work counts there, too";
    EXPECT_LT(workIn(paid[1]), here.guildAchieve);
    // Equal only because pass() lets the inhabitants rest; otherwise their work would raise the
    // sum after here was read.
    EXPECT_EQ(workIn(paid[0]), here.guildAchieve);
    EXPECT_EQ(paid[0].items[0].amount, here.awardZs);
    EXPECT_LT(paid[0].items[0].amount + paid[1].items[0].amount, 1000) << "together not more than for one";
}

TEST_F(GuildTasks, ArePaidWhenTheGuildIsGone) {
    happened(player, Deed::stageWon, 30);
    ASSERT_EQ(claim(100001), 0);
    // He was the only member, so the guild ends here, but the dividend he earned in it must still
    // arrive.
    release(server, *guildOf(player), player.role().roleId);
    pass(7);
    ASSERT_EQ(dividends().size(), 1U);
    EXPECT_EQ(dividends()[0].items, (ItemEntries{{221051002, 250}}));
}

TEST_F(GuildTasks, CountAWeekAlsoWhenNobodyHasLookedAtIt) {
    happened(player, Deed::stageWon, 30);
    ASSERT_EQ(claim(100001), 0);
    // No dividend was asked for before the week ended, unlike in the tests above, so the week's
    // work has to be counted without that request.
    pass(7);
    ASSERT_FALSE(dividends().empty());
    EXPECT_GT(workIn(dividends()[0]), 0);
}

}  // namespace
