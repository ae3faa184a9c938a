// Guilds, seen from bare clients: who gets in, who decides, and what happens while nobody looks.
#include "server/guild.hpp"

#include "message/chat.hpp"
#include "message/guild_dungeon.hpp"
#include "message/guild_prayer.hpp"
#include "message/guild_red_bags.hpp"
#include "message/guild_tasks.hpp"
#include "message/mail.hpp"
#include "message/pack.hpp"
#include "message/rules/guild.hpp"
#include "server/inhabitants.hpp"
#include "server/ranking.hpp"
#include "support/on_server.hpp"

namespace {

// Runs a server of its own and sends it guild requests from bare clients, then checks replies,
// roles and the guilds themselves. Each Person logs in and creates a role over a line of its own,
// so tests can let several people act against each other. Time moves only through pass(), which
// leaves the guilds' livedTo alone: whatever the inhabitants would have done in that time does
// happen. Many tests therefore compare with bounds and not with exact numbers.
constexpr std::int64_t hour = 3600, day = 24 * hour;

class Guilds : public ::testing::Test {
protected:
    struct Person {
        // The order matters: the account logs in, then creates a role, then enters with it. Level
        // and diamonds are set last, on the role that exists by then, and are enough to found a
        // guild.
        explicit Person(GameServer& server, const std::string& name) : line(server), player(server.player(name)) {
            line.ask(AccountLoginAsk{.accountId = name, .serverId = 1});
            line.replyTo<CreateRoleReply>(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = name});
            line.replyTo<RoleLoginReply>(RoleLoginAsk{});
            player.setProperty(property_index::LV, 20);
            player.earn(money::diamonds, 1000);
        }
        template <class Reply, class Ask>
        int status(const Ask& ask) {
            return line.replyTo<Reply>(ask).status;
        }
        template <class Reply, class Ask>
        Reply hears(const Ask& ask) {
            const Caller::Heard reply = line.replyTo<Reply>(ask);
            // EXPECT and not ASSERT, because ASSERT returns from the function without a value and
            // this one has to return a reply.
            EXPECT_EQ(reply.status, 0) << Ask::format().name;
            return reply.template as<Reply>();
        }
        Id64 id() { return player.role().roleId; }

        Caller line;
        Player& player;
    };
    void pass(std::int64_t seconds) { engine.setWallTime(engine.wallTime() + static_cast<double>(seconds)); }
    void found(Person& leader, const std::string& name = "新的灯") {
        // A failed ASSERT leaves only this helper; the test that called it goes on.
        ASSERT_EQ(leader.status<FoundGuildReply>(FoundGuildAsk{1, name}), 0);
    }

    Engine engine{};
    ConsoleTap quiet{[](std::string_view) {}};
    GameServer server;
    // Declared last because she connects to the server while she is being built. Members are
    // destroyed in reverse, so she also goes before it.
    Person ann{server, "ann"};
};

TEST_F(Guilds, ANewcomerFindsOneAndIsWelcome) {
    const auto found = ann.hears<GuildSearchReply>(GuildSearchAsk{});
    ASSERT_EQ(found.guildList.size(), 10U);
    EXPECT_GT(found.maxPage, 1);
    EXPECT_EQ(found.guildList[0].minPower, 0);
    EXPECT_EQ(ann.status<GuildInfo>(GuildInfoAsk{}), guild::noGuild);

    const GuildRow& first = found.guildList[0];
    // Whether the first guild takes people without asking is not fixed, so the test follows both
    // ways. In a closed one, two minutes and a heartbeat must be enough for her to be let in.
    const bool isOpen = findGuild(server, first.guildId)->isOpen;
    EXPECT_EQ(ann.hears<ApplyReply>(ApplyAsk{first.guildId, 1}).autoJoinFlag, isOpen);
    if (!isOpen) {
        pass(2 * 60);
        ann.line.replyTo<HeartbeatReply>(HeartbeatAsk{});
    }
    const auto info = ann.hears<GuildInfo>(GuildInfoAsk{});
    EXPECT_EQ(info.guildName, first.guildName);
    EXPECT_EQ(info.guildCount, first.count + 1);
    EXPECT_EQ(info.job, guild::member);
    EXPECT_EQ(ann.status<ApplyReply>(ApplyAsk{found.guildList[1].guildId, 1}), guild::memberAlready);

    // Drops what was heard before, so that the next two chat pushes belong to this line: first her
    // own words, then an inhabitant's answer.
    ann.line.heard().clear();
    ann.line.send(ChatAsk{.contentStr = "有人吗", .guildId = first.guildId});
    EXPECT_EQ(ann.line.reply(ChatPush::id).as<ChatPush>().roleId, ann.id());
    EXPECT_TRUE(isInhabitant(ann.line.reply(ChatPush::id).as<ChatPush>().roleName));
}

TEST_F(Guilds, FoundingNeedsANameALevelAndDiamonds) {
    const std::string taken = guilds(server).front().name;
    // In turn: two characters, eight characters, a space inside, nothing but spaces, a name with
    // the word for administrators, and one that another guild has.
    for (const char* name : {"二字", "一二三四五六七八", "有 空格", "   ", "管理员们", taken.c_str()})
        EXPECT_NE(ann.status<FoundGuildReply>(FoundGuildAsk{1, name}), 0) << name;
    EXPECT_NE(ann.status<FoundGuildReply>(FoundGuildAsk{4, "新的灯"}), 0);
    ann.player.setProperty(property_index::LV, 19);
    EXPECT_NE(ann.status<FoundGuildReply>(FoundGuildAsk{1, "新的灯"}), 0);
    ann.player.setProperty(property_index::LV, 20);
    const std::int64_t diamonds = ann.player.money(money::diamonds);
    found(ann);
    EXPECT_EQ(ann.player.money(money::diamonds), diamonds - guild::founding);
    EXPECT_EQ(ann.status<FoundGuildReply>(FoundGuildAsk{1, "再来一个"}), guild::memberAlready);
    const auto info = ann.hears<GuildInfo>(GuildInfoAsk{});
    EXPECT_EQ(info.job, guild::leader);
    EXPECT_EQ(info.adminFirstIn, 1);
    // The first look as leader uses up the sign, so the two requests cannot change places.
    EXPECT_EQ(ann.hears<GuildInfo>(GuildInfoAsk{}).adminFirstIn, 0);
}

TEST_F(Guilds, ALeaderDecidesWhoComesAndGoes) {
    found(ann);
    // Asks for a power of 1000 and lets nobody in without review. The bound itself is enough: 999
    // is refused, 1000 may apply.
    ASSERT_EQ(ann.status<SetAdmissionReply>(SetAdmissionAsk{0, 1000, 0}), 0);
    const Id64 id = guildOf(ann.player)->id;
    Person bob(server, "bob");
    bob.player.setProperty(property_index::POWER, 999);
    EXPECT_EQ(bob.status<ApplyReply>(ApplyAsk{id, 1}), guild::noRoom);
    bob.player.setProperty(property_index::POWER, 1000);
    EXPECT_EQ(bob.hears<ApplyReply>(ApplyAsk{id, 1}).autoJoinFlag, 0);
    // At least one, not exactly one, as inhabitants may apply too.
    EXPECT_GE(ann.player.property(property_index::REAND_SHENHE), 1);
    const auto applicants = ann.hears<ApplicantsReply>(ApplicantsAsk{}).userList;
    EXPECT_TRUE(std::ranges::count(applicants, bob.id(), &GuildMemberEntry::roleId));

    EXPECT_EQ(bob.status<ReviewReply>(ReviewAsk{ReviewAsk::approve, bob.id()}), guild::noGuild);
    ASSERT_EQ(ann.status<ReviewReply>(ReviewAsk{ReviewAsk::approve, bob.id()}), 0);
    EXPECT_EQ(bob.player.role().guildName, "新的灯");
    // A second approval of the same person is no error and adds nobody: the count stays at 2.
    EXPECT_EQ(ann.hears<ReviewReply>(ReviewAsk{ReviewAsk::approve, bob.id()}).guildCount, 2)
        << "the other leader was faster";

    // What he may not do.
    EXPECT_EQ(bob.status<DismissReply>(DismissAsk{ann.id()}), guild::noRight);
    EXPECT_EQ(bob.status<AppointReply>(AppointAsk{bob.id(), guild::leader}), guild::noRight);
    EXPECT_EQ(bob.status<AppointReply>(AppointAsk{ann.id(), AppointAsk::impeach}), guild::noRight);
    EXPECT_EQ(bob.status<GuildNoticeReply>(GuildNoticeAsk{"听我的"}), guild::noRight);
    EXPECT_EQ(bob.status<SetAdmissionReply>(SetAdmissionAsk{}), guild::noRight);
    EXPECT_NE(bob.status<GuildRenameReply>(GuildRenameAsk{"旧的灯"}), 0);
    EXPECT_EQ(ann.status<DismissReply>(DismissAsk{ann.id()}), guild::noRight);  // the leader goes last

    ASSERT_EQ(ann.status<DismissReply>(DismissAsk{bob.id()}), 0);
    EXPECT_FALSE(bob.player.role().guildId);
    EXPECT_EQ(bob.status<GuildInfo>(GuildInfoAsk{}), guild::noGuild);
    EXPECT_EQ(bob.hears<ApplyReply>(ApplyAsk{id, 1}).isOk, 1);  // he has not left by himself
    // The second number says whether to apply or to withdraw; 0 takes the application back, so the
    // approval below finds none.
    EXPECT_EQ(bob.hears<ApplyReply>(ApplyAsk{id, 0}).isOk, 0);
    EXPECT_EQ(ann.status<ReviewReply>(ReviewAsk{ReviewAsk::approve, bob.id()}), status::notHere) << "he thought better";
    ASSERT_EQ(admit(server, guilds(server).front(), bob.id()), 0);
    // His application was withdrawn above, and still the answer is that he joined another, so that
    // is checked before the application is looked for.
    EXPECT_EQ(ann.status<ReviewReply>(ReviewAsk{ReviewAsk::approve, bob.id()}), guild::joinedAnother);
}

TEST_F(Guilds, JobsChangeHands) {
    found(ann);
    Person bob(server, "bob");
    // Nobody has changed the admission of this new guild, so he is in at once. jobOf relies on
    // that, as it dereferences his membership.
    ASSERT_EQ(bob.status<ApplyReply>(ApplyAsk{guildOf(ann.player)->id, 1}), 0);
    const auto jobOf = [&](Person& one) { return guildOf(one.player)->memberOf(one.id())->job; };
    ASSERT_EQ(ann.status<AppointReply>(AppointAsk{bob.id(), guild::vice}), 0);
    EXPECT_EQ(ann.status<AppointReply>(AppointAsk{bob.id(), guild::vice}), guild::noRight);  // there is one
    EXPECT_EQ(jobOf(bob), guild::vice);

    bob.line.replyTo<HeartbeatReply>(HeartbeatAsk{});
    EXPECT_EQ(bob.status<AppointReply>(AppointAsk{ann.id(), AppointAsk::impeach}), guild::noRight);
    // Only a leader who is away can be impeached: the same request was refused a moment ago.
    // Afterwards the two have exchanged jobs, and ann stays in the guild.
    ann.player.session->close();
    pass(8 * day);
    bob.line.replyTo<HeartbeatReply>(HeartbeatAsk{});
    ASSERT_EQ(bob.status<AppointReply>(AppointAsk{ann.id(), AppointAsk::impeach}), 0);
    EXPECT_EQ(jobOf(bob), guild::leader);
    EXPECT_EQ(jobOf(ann), guild::vice);
}

TEST_F(Guilds, WhoLeavesWaitsBeforeHeJoinsAnother) {
    found(ann);
    // Dismissing oneself is leaving. A leader may do it only when nobody else is left, and the
    // guild ends with it.
    ASSERT_EQ(ann.status<DismissReply>(DismissAsk{ann.id()}), 0);
    EXPECT_FALSE(ann.player.role().guildId);
    EXPECT_EQ(std::ranges::count(guilds(server), "新的灯", &Guild::name), 0);
    const Id64 other = ann.hears<GuildSearchReply>(GuildSearchAsk{}).guildList[0].guildId;
    EXPECT_EQ(ann.status<ApplyReply>(ApplyAsk{other, 1}), guild::leftLately);
    // One full hour is enough. Somebody who was dismissed by the leader does not wait at all, as
    // bob showed above.
    pass(hour);
    EXPECT_EQ(ann.status<ApplyReply>(ApplyAsk{other, 1}), 0);
}

TEST_F(Guilds, LeaveNothingBehindWhenTheLastOneGoes) {
    found(ann);
    ann.player.reachLevel(60);
    guildOf(ann.player)->level = 4;
    const std::string id = guildOf(ann.player)->id.key();
    // Each of these requests uses another part of the guild's life, which may store something
    // under the guild's id.
    ann.hears<GuildDungeonReply>(GuildDungeonAsk{});
    ann.hears<PrayersReply>(PrayersAsk{});
    ann.hears<GuildBagsReply>(GuildBagsAsk{});
    ann.hears<DividendReply>(DividendAsk{});
    // Without this check the last one would prove nothing, since an id that was never saved is
    // also not found.
    ASSERT_NE(writeJson(server.world.save()).find(id), std::string::npos);
    ASSERT_EQ(ann.status<DismissReply>(DismissAsk{ann.id()}), 0);
    EXPECT_EQ(writeJson(server.world.save()).find(id), std::string::npos);
}

TEST_F(Guilds, GrowByWhatTheirMembersGive) {
    found(ann);
    Guild* own = guildOf(ann.player);
    // Takes off the experience the guild already has, so that the total is 5 more than level 1
    // needs. The level rises and those 5 are carried over.
    contribute(ann.player, 3750, guildExpNeeded(1) + 5 - own->exp);
    own = guildOf(ann.player);
    EXPECT_EQ(own->level, 2);
    EXPECT_EQ(own->exp, 5);
    EXPECT_EQ(ann.player.property(property_index::GUILD_LEVEL), 2);
    EXPECT_EQ(ann.player.money(money::guildPoints), 3750);
    EXPECT_EQ(own->memberOf(ann.id())->givenToday(), 3750);
    // The day's sum starts again, the total stays.
    pass(day);
    EXPECT_EQ(guildOf(ann.player)->memberOf(ann.id())->givenToday(), 0);
    EXPECT_EQ(guildOf(ann.player)->memberOf(ann.id())->total, 3750);
}

TEST_F(Guilds, PromoteWhoeverKeepsTheLampBurning) {
    Guild& house = guilds(server).back();
    ASSERT_EQ(admit(server, house, ann.id()), 0);
    // 99,999 is one short of the 100,000 in total that make a vice leader, and the single point
    // below reaches it. There must be one vice afterwards, whoever was it before.
    contribute(ann.player, 99'999, 0);
    EXPECT_EQ(house.memberOf(ann.id())->job, guild::member);
    contribute(ann.player, 1, 0);
    EXPECT_EQ(house.memberOf(ann.id())->job, guild::vice);
    EXPECT_EQ(std::ranges::count(house.members, guild::vice, &GuildMember::job), 1);
}

// Nobody needs to look: people join, pray and write it down.
TEST_F(Guilds, LiveOnByThemselves) {
    found(ann);
    pass(3 * day);
    // No request was sent since the clock moved, so the three days have to be lived through by the
    // time the guild is returned.
    const Guild* own = guildOf(ann.player);
    EXPECT_GT(own->members.size(), 5U);
    // Those who come by themselves fill at most half of the places, rounded down: with 25 allowed
    // it would be 12.
    EXPECT_FALSE(own->members.size() > static_cast<std::size_t>(membersAllowed(own->level) / 2));
    EXPECT_GT(own->exp, 0);
    EXPECT_GT(own->log.size(), 10U);
    std::set<Id64> all;
    // insert() reports false for somebody already in the set, so this fails if anyone is in two
    // guilds.
    for (const Guild& guild : guilds(server))
        for (const GuildMember& member : guild.members) EXPECT_TRUE(all.insert(member.who).second) << guild.name;
}

TEST_F(Guilds, NoteWhenSomebodyCame) {
    found(ann);
    pass(6 * hour);
    std::set<std::string> times;
    for (const std::string& line : guildOf(ann.player)->log)
        if (line.ends_with(told(GuildNews::joined, {""}))) times.insert(line.substr(0, line.find('#')));
    EXPECT_GT(times.size(), 4U);
}

TEST_F(Guilds, AreNamedWhereverTheirPeopleAre) {
    const Guild& first = guilds(server).front();
    const Ranking all = ranking(
        server, [](const TeamSide& one) { return one.tarPower; }, [](Player&) { return 0; });
    EXPECT_EQ(std::ranges::find(all, first.members.front().who, &Ranked::who)->guild, first.name);

    found(ann);
    ann.player.give(item_id::GUILD_RENAMING_CARD, 2);
    // A refused name must not use up a card: both are still there.
    EXPECT_EQ(ann.status<RenameReply>(RenameAsk{RenameAsk::guild, first.name}), status::nameTaken);
    EXPECT_EQ(ann.player.held(item_id::GUILD_RENAMING_CARD), 2);
    ASSERT_EQ(ann.status<RenameReply>(RenameAsk{RenameAsk::guild, "更亮的灯"}), 0);
    EXPECT_EQ(guildOf(ann.player)->name, "更亮的灯");
    EXPECT_EQ(ann.player.role().guildName, "更亮的灯");
    // This request renames without a card, but only the first time, so the next one is refused
    // although its name is free.
    EXPECT_EQ(ann.hears<GuildRenameReply>(GuildRenameAsk{"最亮的灯"}).changeNameSign, 0);
    EXPECT_NE(ann.status<GuildRenameReply>(GuildRenameAsk{"不够亮的灯"}), 0);  // only once for nothing
}

TEST_F(Guilds, AskPeopleInWhoAreWellKnown) {
    ann.player.reachLevel(12);
    const auto letters = ann.hears<MailListReply>(MailListAsk{.stype = mail::letters, .pageIndex = 1}).mailInfos;
    // The invitation is found by its type, and agreeing to the letter is all she does to join. She
    // must end up in the guild of whoever sent it.
    const auto invitation = std::ranges::find(letters, mail::membership, &MailRecord::mtype);
    ASSERT_NE(invitation, letters.end());
    ASSERT_EQ(ann.status<MailStateReply>(MailStateAsk{invitation->mailId, mail::agreed}), 0);
    EXPECT_EQ(guildOf(ann.player), guildOf(server, invitation->sendRoleId));
}

}  // namespace
