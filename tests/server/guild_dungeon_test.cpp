// The guild's dungeon, seen from a bare client: blows that stay, boxes for everybody, and others who were there before.
#include "server/guild_dungeon.hpp"

#include <gmock/gmock.h>

#include "message/guild_dungeon.hpp"
#include "message/mail.hpp"
#include "message/pack.hpp"
#include "platform/calendar.hpp"
#include "platform/console.hpp"
#include "server/growth.hpp"
#include "server/inhabitants.hpp"
#include "support/caller.hpp"
#include "support/guilds.hpp"

namespace {

using testing::Pair;
using testing::UnorderedElementsAre;

// The client logs in, creates a role and enters with it before the player is raised to level 35
// and founds a guild. The cards of the team are trained as well, so that their blows hurt.
class GuildDungeons : public ::testing::Test {
protected:
    GuildDungeons() {
        caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
        caller.ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = "ann"});
        caller.replyTo<RoleLoginReply>(RoleLoginAsk{});
        player.reachLevel(35);
        for (PackItem& item : player.state<Pack>().items)
            if (item.property(item_property::TEAM_SLOT)) train(player, item, 35);
        // Set by hand, to spare the test the way up to the level at which the dungeon opens.
        foundedBy(player).level = guild::dungeonLevel;
    }
    // Searches anew on each call, so no reference to a guild has to be kept. Without a guild the
    // answer is null, and pass and finish therefore need a player who is a member.
    Guild* own() {  // it may have moved
        for (Guild& guild : guilds(server))
            if (guild.memberOf(player.role().roleId)) return &guild;
        return nullptr;
    }
    void pass(std::int64_t seconds) {  // and nobody else comes
        Guild& guild = *own();
        engine.setWallTime(engine.wallTime() + static_cast<double>(seconds));
        // Marks the skipped time as already lived through, so the other members do not strike in
        // it. It has to come after the clock is set and before the heartbeat.
        guild.livedTo = GameServer::now();
        caller.ask(HeartbeatAsk{});
    }
    template <class Reply, class Ask>
    Reply hears(const Ask& ask) {
        const Caller::Heard reply = caller.replyTo<Reply>(ask);
        // EXPECT and not ASSERT, as ASSERT returns without a value and cannot be used in a
        // function that has one.
        EXPECT_EQ(reply.status, 0) << Ask::format().name;
        return reply.template as<Reply>();
    }
    template <class Reply, class Ask>
    int status(const Ask& ask) {  // pushes come first
        return caller.replyTo<Reply>(ask).status;
    }
    GuildDungeonReply below() { return hears<GuildDungeonReply>(GuildDungeonAsk{}); }
    // Another member, or somebody from far away, ends it.
    void finish(std::int32_t stages = 1) {
        // Somebody other than the player, so the blows that end a stage never appear as his own.
        const Id64 helper = inhabitants(server).front().roleId;
        while (stages-- > 0) strike(server, *own(), helper, lifeAgainst(server, *own()), GameServer::now());
    }

    Engine engine{};
    ConsoleTap quiet{[](std::string_view) {}};
    GameServer server;
    Caller caller{server};
    Player& player = server.player("ann");
};

TEST_F(GuildDungeons, KeepWhatWasDoneToThoseWhoWait) {
    EXPECT_EQ(below().joinDay, 1);
    // Whoever joined today may look but not fight, hence the day that passes next.
    EXPECT_EQ(status<GuildFight>(GuildFightAsk{guildStart}), guild::firstDay);
    pass(aDay);
    const GuildDungeonReply before = below();
    EXPECT_EQ(before.fbId, guildStart);
    EXPECT_EQ(before.currHp, before.maxHp);
    ASSERT_GT(before.fbCount, 0);
    // A stage other than the current one is refused without costing a fight, as the counts below
    // show.
    EXPECT_EQ(status<GuildFight>(GuildFightAsk{guildStart + 1}), guild::stageChanged);

    const auto fight = hears<GuildFight>(GuildFightAsk{guildStart});
    const std::int64_t hurt = parseInteger(fight.hitStr).value();
    EXPECT_GT(hurt, 0);
    EXPECT_EQ(fight.currHp, fight.maxHp - hurt);
    EXPECT_GT(fight.fightReport.start, 0);
    EXPECT_EQ(player.money(money::guildPoints), fight.guildPoint);
    EXPECT_EQ(below().currHp, before.currHp - hurt);
    EXPECT_EQ(below().fbCount, before.fbCount - 1);
    // Starts at 1 because one fight is already used.
    for (int more = 1; more < before.fbCount; ++more) ASSERT_EQ(status<GuildFight>(GuildFightAsk{guildStart}), 0);
    EXPECT_EQ(status<GuildFight>(GuildFightAsk{guildStart}), guild::noFightLeft);
    EXPECT_EQ(player.property(property_index::REAND_GONGHUIFUBENJL), 0);

    player.earn(money::diamonds, 1000);
    EXPECT_EQ(hears<BuyGuildFightReply>(BuyGuildFightAsk{}).fbCount, 1);
    const auto strikers = hears<GuildStrikersReply>(GuildStrikersAsk{}).hitRankList;
    // The bought fight is not yet used, so only the free ones are counted.
    EXPECT_EQ(strikers.front().todayCount, before.fbCount);
    pass(aDay);
    // The new day brings the usual number again, and the bought fight is not added to it.
    EXPECT_EQ(below().fbCount, before.fbCount);
    EXPECT_EQ(below().strongBuffDiffDay, 2);
    EXPECT_GT(below().maxHp, before.maxHp);  // it has grown
}

TEST_F(GuildDungeons, GiveEachMemberABoxForAStage) {
    EXPECT_EQ(hears<GuildBoxesReply>(GuildBoxesAsk{guildStart}).boxes.isPass, 0);
    EXPECT_EQ(status<OpenGuildBoxReply>(OpenGuildBoxAsk{guildStart, 1}), guild::refused);
    finish();
    EXPECT_EQ(own()->stage, guildStart + 1);
    EXPECT_THAT(below().gkAwards, UnorderedElementsAre(Pair(guildStart, 1)));
    // The stage is over by now, but the answer is still firstDay: that rule is looked at first.
    EXPECT_EQ(status<GuildFight>(GuildFightAsk{guildStart}), guild::firstDay);

    // There are forty boxes to a stage, so 40 is the last number that can be opened.
    EXPECT_EQ(status<OpenGuildBoxReply>(OpenGuildBoxAsk{guildStart, 41}), guild::refused);
    const auto opened = hears<OpenGuildBoxReply>(OpenGuildBoxAsk{guildStart, 40});
    ASSERT_EQ(opened.items.size(), 1U);
    EXPECT_EQ(opened.boxes.gotInfoList.back().name, "ann");
    EXPECT_EQ(opened.boxes.gotInfoList.back().showIndex, 40);
    // Box 39 is still closed. It is refused because he has had his.
    EXPECT_EQ(status<OpenGuildBoxReply>(OpenGuildBoxAsk{guildStart, 39}), guild::refused);  // one each
    EXPECT_TRUE(below().gkAwards.empty());

    finish();
    EXPECT_GT(below().leftRestTime, 2 * aDay);
    // Boxes do not wait for ever: after three days the one for the second stage, never opened, is
    // gone.
    pass(3 * aDay);
    EXPECT_TRUE(below().gkAwards.empty());
    EXPECT_EQ(status<OpenGuildBoxReply>(OpenGuildBoxAsk{guildStart + 1, 1}), guild::refused);
}

TEST_F(GuildDungeons, TellWhatOthersFoundInTheirs) {
    Guild& town = guilds(server)[4];
    // He must leave his own guild before another can admit him.
    release(server, *own(), player.role().roleId);
    ASSERT_EQ(admit(server, town, player.role().roleId), 0);
    const std::int32_t stage = town.stage;
    strike(server, town, town.members.front().who, lifeAgainst(server, town), GameServer::now());
    // The clock is moved without pass, which would keep the others still. Here they are meant to
    // use the day to open their boxes.
    engine.setWallTime(engine.wallTime() + static_cast<double>(aDay));
    caller.ask(HeartbeatAsk{});
    const BoxesOfStage boxes = hears<GuildBoxesReply>(GuildBoxesAsk{stage}).boxes;
    // Each member but the newcomer has opened one.
    EXPECT_EQ(boxes.gotInfoList.size(), town.members.size() - 1);
    std::int32_t sum = 0;
    for (const auto& [prize, count] : boxes.gotCountMap) {
        // Prizes count from 1 and the list of awards from 0. No prize may be found more often than
        // there are boxes with it.
        EXPECT_LE(count, getGuildFb(stage)->awards[static_cast<std::size_t>(prize) - 1].boxes);
        sum += count;
    }
    EXPECT_EQ(sum, std::ssize(boxes.gotInfoList));
    EXPECT_EQ(status<OpenGuildBoxReply>(OpenGuildBoxAsk{stage, boxes.gotInfoList.front().showIndex}), guild::boxTaken);
    EXPECT_EQ(status<GuildFight>(GuildFightAsk{stage}), guild::stageWon);
}

TEST_F(GuildDungeons, RewardWholeChaptersOnce) {
    const std::int32_t chapter = chapterOfStage(guildStart);
    EXPECT_EQ(status<TakeChapterRewardReply>(TakeChapterRewardAsk{chapter}), guild::nothingWaits);
    // One point of damage is enough to have a part in the chapter. It must come before the stage
    // is finished.
    strike(server, *own(), player.role().roleId, 1, GameServer::now());
    // A chapter has four stages. The next one begins at its own number times 100 plus 1.
    finish(4);
    EXPECT_EQ(own()->stage, (chapter + 1) * 100 + 1);
    EXPECT_EQ(player.property(property_index::REAND_GONGHUITONGGUOJL), 1);
    const std::int64_t gold = player.money(money::gold);
    EXPECT_FALSE(hears<TakeChapterRewardReply>(TakeChapterRewardAsk{chapter}).items.empty());
    EXPECT_GT(player.money(money::gold), gold);
    EXPECT_EQ(status<TakeChapterRewardReply>(TakeChapterRewardAsk{chapter}), guild::nothingWaits);
    EXPECT_EQ(player.property(property_index::REAND_GONGHUITONGGUOJL), 0);

    const auto hurts = hears<ChapterHurtsReply>(ChapterHurtsAsk{chapter});
    // The helper did all the rest, so the single point puts the player second.
    EXPECT_EQ(hurts.myRank, 2);
    EXPECT_EQ(hurts.myHurt, 1);
    const auto letters = hears<MailListReply>(MailListAsk{.stype = mail::news, .pageIndex = 1}).mailInfos;
    EXPECT_TRUE(std::ranges::any_of(letters, [](const MailRecord& one) { return one.titleStr == "地窖的力气活"; }));

    // Whoever comes later has no part in it.
    release(server, *own(), player.role().roleId);
    ASSERT_EQ(admit(server, guilds(server)[2], player.role().roleId), 0);
    EXPECT_THAT(hears<ChapterRewardsReply>(ChapterRewardsAsk{}).fbAwards, UnorderedElementsAre(Pair(chapter, 2)));
}

TEST_F(GuildDungeons, EndSomewhere) {
    // Four blows for each chapter bring the guild to the end of the dungeon.
    finish(4 * (getMaxChapterIdx() - 1));
    EXPECT_TRUE(isThrough(*own()));
    pass(aDay);
    // Nothing is left to fight, so the exact code does not matter, only that it is refused.
    EXPECT_NE(status<GuildFight>(GuildFightAsk{own()->stage}), 0);
    EXPECT_EQ(below().currHp, below().maxHp);
    EXPECT_GT(below().chapterCloseMap.size() + below().gkAwards.size(), 0U);
}

// Nobody needs to look: the guilds of the town go down by themselves, and the first were there first.
TEST_F(GuildDungeons, AreFullOfOthers) {
    const std::int32_t stage = guilds(server)[6].stage;
    engine.setWallTime(engine.wallTime() + static_cast<double>(4 * aDay));
    // Asked before the heartbeat, so the progress must show without any message from a client.
    // Stage numbers rise by 100 with a chapter, so the limit below is three chapters in four days.
    EXPECT_GT(guilds(server)[6].stage, stage);
    EXPECT_LT(guilds(server)[6].stage, stage + 300);
    caller.ask(HeartbeatAsk{});
    const auto times = hears<ChapterTimesReply>(ChapterTimesAsk{5003});
    ASSERT_EQ(times.rankInfos.size(), 6U);
    EXPECT_TRUE(std::ranges::is_sorted(times.rankInfos, {}, &ChapterTime::useTime));
    // The last of the sorted times is the latest, so none of them lies in the future.
    EXPECT_LT(times.rankInfos.back().useTime, GameServer::now());
    // The player's own guild has not finished this chapter and has no rank, which is told as 0.
    EXPECT_EQ(times.selfRank, 0);
}

}  // namespace
