// A player among the guilds: he finds one, founds one, and is heard in it.
#include "game/screens/guild.hpp"
#include "game/cache/chat_cache.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/manager/view.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/role.hpp"
#include "message/guild.hpp"
#include "message/guild_research.hpp"
#include "message/guild_tasks.hpp"
#include "message/rules/guild.hpp"
#include "server/chat.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "support/guilds.hpp"
#include "support/play.hpp"

namespace {

// Walks a player through life in a guild: searching, applying, founding, leading, leaving and
// being sent away. Most tests change the server directly, through the fixture or the guild's own
// data, and then wait for the client to show it; others act through the screen and read the result
// from the server. Many of them lose an answer or drop the line halfway, since a member must end
// up in the right hall, or back in town, even when the client missed the news.
class AtTheGuild : public Play {
protected:
    Player& me() { return server.player("ann"); }
    // Membership decides which of the two views opens, so callers must check which one they got.
    void openGuild() {
        tapOn("Panel_guild");
        waitUntil([] { return isOpen(view::GUILD_VIEW) || isOpen(view::GUILD_LIST); }, "the guild, or a list of them");
    }
    // Founds the guild on the server, without the dialog. A role made earlier by the test is kept.
    void found(const std::string& name = "新的灯") {
        if (!server.hasRole("ann", 1)) createRole();
        foundedBy(me(), name);
        enterGame();
        openGuild();
        waitFor(name);
    }
    // Needs ann's guild to exist already. A failed ASSERT ends this helper but not the test.
    void join(const std::string& who) {  // another player
        createRole(who);
        ASSERT_EQ(admit(server, *guildOf(me()), server.player(who).role().roleId), 0);
    }
};

TEST_F(AtTheGuild, ANewcomerFindsOneAndIsAnswered) {
    enterGame();
    openGuild();
    ASSERT_TRUE(isOpen(view::GUILD_LIST));
    look("guilds");
    tapOn("Button_search");
    EXPECT_EQ(toast(), uiText("GUILD_DEC71"));
    type("wanted", "没有这个");
    tapOn("Button_search");
    waitFor("empty");
    EXPECT_EQ(toast(), uiText("GUILD_DEC22"));

    // The spaces around the name must be cut off, or the search would find nothing.
    type("wanted", " 小板凳 ");
    tapOn("Button_search");
    waitFor("小板凳");
    tapOn("apply");
    // A second tap at the same spot must not disturb the admission that the first one asked for.
    engine().tap(engine().lastTouch());  // he can't wait
    waitUntil([] { return isOpen(view::GUILD_VIEW); }, "the hall");
    EXPECT_FALSE(isOpen(view::GUILD_LIST));
    EXPECT_TRUE(isOpen(view::GUILD_BAR));
    EXPECT_EQ(textOf("name"), "小板凳");
    EXPECT_EQ(cache::Player().getGuildId(), me().role().guildId);

    waitUntil([&] { return !the("people").children().empty(); }, "people in the hall");
    tellGuild(me(), spokenBy(me(), "大家好[01]", chat::guild));
    waitFor("words");
    look("guildHall");

    tapOn("home");
    waitFor("btnChat");
    tapOn("btnChat");
    tapOn("tab_2");
    type("message", "有人吗，我刚搬进城里，还不认识路");
    tapOn("Button_send");
    // Counts only what inhabitants said in the guild channel, so his own two messages do not add
    // to the sum.
    const auto answers = [] {
        return std::ranges::count_if(cache::Chat().readData(ChatCache::guild),
                                     [](const ChatRecord& record) { return isInhabitant(record.said.roleName); });
    };
    waitUntil([&] { return answers() == 2; }, "a welcome, and an answer");
    look("guildChat");
}

TEST_F(AtTheGuild, AllOfThemCanBeRead) {
    enterGame();
    openGuild();
    // Scrolls at every poll, as later pages make the table longer, and stops once the last name is
    // seen.
    const auto readToItsEnd = [&](std::string_view table, std::string_view last) {
        waitUntil(
            [&] {
                the<TableView>(table).scrollTo(100);
                return sees(last);
            },
            "the last one");
    };
    std::string last;  // those that are too good for him stand below the others
    // Later matches overwrite earlier ones, which leaves the last guild in the ranking that asks
    // for more power than he has.
    for (const RankedGuild& one : rankedGuilds(server))
        if (one.guild->minPower > me().role().power) last = one.guild->name;
    readToItsEnd("guilds", last);
    ASSERT_EQ(admit(server, guilds(server).back(), me().role().roleId), 0);
    waitUntil([] { return isOpen(view::GUILD_VIEW); }, "the hall");
    run(0.5);
    // The window opens while the answer is lost and must fill itself after the line is back.
    loseAnswer([&] {
        tapOn("ranks");
        waitFor("GuildTwoRank");
        EXPECT_FALSE(sees("standing")) << "nobody knows yet";
    });
    waitFor("standing");
    readToItsEnd("ranks", rankedGuilds(server).back().guild->name);
    const std::string place = textOf("own");
    // A made-up last page without his place must not wipe out the one already shown.
    mgr::ViewMgr().showAnswer(view::GUILD_TWO_RABK, false, GuildsRanked{{.pageMax = 9}, {.pageIndex = 9}});
    EXPECT_EQ(textOf("own"), place) << "only the first page tells it";
}

TEST_F(AtTheGuild, ALostLineKeepsNobodyAtTheDoor) {
    createRole();
    // Level 20 is what founding a guild asks for later in this test.
    me().reachLevel(20);
    enterGame();
    openGuild();
    type("wanted", "小板凳");
    tapOn("Button_search");
    waitFor("小板凳");
    // The server may have admitted him although no answer came, so the client has to find its way
    // to the hall afterwards.
    loseAnswer([&] { tapOn("apply"); });
    waitUntil([] { return isOpen(view::GUILD_VIEW) && !isOpen(view::GUILD_LIST); }, "the hall");
    // Release changes the server; the empty push is what tells the client that he has no guild.
    release(server, *guildOf(me()), me().role().roleId);
    me().push(GuildPush{});
    waitUntil([] { return isOpen(view::MAIN); }, "the town");
    run(1);
    openGuild();
    tapOn("Button_create");
    type("name", "新的灯");
    loseAnswer([&] { tapOn(uiText("GUILD_DEC_08")); });
    waitUntil([] { return isOpen(view::GUILD_VIEW) && !isOpen(view::GUILD_CREATE); }, "his own hall");
    EXPECT_EQ(textOf("name"), "新的灯");
}

TEST_F(AtTheGuild, ItIsFoundedUnderTheNameThatWasTyped) {
    createRole();
    // One level too low. The names below are judged first, so the complaint about the level comes
    // only for a name that is itself good.
    me().setProperty(property_index::LV, 19);
    enterGame();
    openGuild();
    tapOn("Button_create");
    waitUntil([] { return isOpen(view::GUILD_CREATE); }, "the dialog");
    const auto create = [&](const std::string& name) {
        type("name", name);
        tapOn(uiText("GUILD_DEC_08"));
        return toast();
    };
    tapOn(uiText("GUILD_DEC_08"));  // the hint is no name
    EXPECT_EQ(toast(), uiText("GUILD_DEC2"));
    // Two characters are too few, and a space inside the name is refused, unlike spaces around it.
    EXPECT_EQ(create("二字"), uiText("GUILD_DEC2"));
    EXPECT_EQ(create("有 空格"), uiText("LOGIN_ACCCOUNT_EXIT_NO"));
    EXPECT_EQ(create("新的灯"), uiText("GUILD_DEC72", {20}));
    me().setProperty(property_index::LV, 20);
    waitUntil([] { return cache::Player().getLevel() == 20; });
    run(1);
    // The level-up window would stand over the dialog, so it is closed if it has come.
    mgr::ViewMgr().closeOpen({view::LEVEL_UP});
    // A guild of this name already exists, which only the server's answer can tell.
    create("小板凳");
    waitFor(uiText("LOGIN_ACCCOUNT_EXIT"));
    tapOn("icon_2");
    look("guildCreate");
    create(" 新的灯 ");
    waitUntil([] { return isOpen(view::GUILD_VIEW) && isOpen(view::GUILD_JOB); }, "the hall, and a question");
    EXPECT_FALSE(isOpen(view::GUILD_CREATE));
    EXPECT_EQ(guildOf(me())->name, "新的灯");
    EXPECT_EQ(guildOf(me())->icon, 2);

    // The button can be touched once the present settings have arrived; typing earlier could be
    // overwritten by them.
    waitUntil([&] { return the("Button_sure").touchable(); }, "what holds now");
    // C's strtod takes inf, nan and 0x1F for numbers and reads 12 from 12a. The field must turn
    // these words into 0.
    for (const char* word : {"inf", "nan", "0x1F", "12a"}) {
        type("power", word);
        tapOn("auto");  // he has finished typing
        // The second tap turns the switch back, so the four rounds leave it as it was. The single
        // tap further down then closes the guild to free entry.
        tapOn("auto");
        EXPECT_EQ(textOf("power"), "0") << word;
    }
    type("power", "1234.6");
    tapOn("auto");
    tapOn("Button_sure");
    waitUntil([] { return !isOpen(view::GUILD_JOB); }, "the end of the questions");
    // 1234.6 is rounded to the nearest whole number, not cut to 1234.
    EXPECT_EQ(guildOf(me())->minPower, 1235);
    EXPECT_FALSE(guildOf(me())->isOpen);
    me().setProperty(property_index::GUILD_LEVEL, 1);
    run(0.5);
    EXPECT_FALSE(isOpen(view::GUILD_JOB));  // once is enough
}

TEST_F(AtTheGuild, TooFewDiamondsLeadToTheRecharge) {
    createRole();
    // What is left after paying 400 no longer covers the founding.
    me().pay(money::diamonds, 400);
    enterGame();
    openGuild();
    tapOn("Button_create");
    type("name", "新的灯");
    tapOn(uiText("GUILD_DEC_08"));
    waitFor(uiText("NO_ENOUGH_ZS"));
}

TEST_F(AtTheGuild, ALeaderWritesRenamesAndReads) {
    found();
    tapOn("manage");
    look("guildMenu");
    tapOn("editNotice");
    EXPECT_FALSE(sees("menu"));
    // One character over the limit of 50.
    type("message", std::string(51, 'x'));
    tapOn("Button_send");
    EXPECT_EQ(toast(), uiText("GUILD_DEC41", {50}));
    type("message", " 灯在，人就在 ");
    tapOn("Button_send");
    waitUntil([&] { return textOf("notice") == "灯在，人就在"; }, "the notice");
    EXPECT_FALSE(isOpen(view::GUILD_CHANGE));

    tapOn("rename");
    type("newName", "灯灯");
    tapOn("Button_send");
    EXPECT_EQ(toast(), uiText("GUILD_DEC2"));
    type("newName", "更亮的灯");
    // The new name must show although its answer was lost, and the button for renaming must then
    // be gone.
    loseAnswer([&] { tapOn("Button_send"); });
    waitUntil([&] { return textOf("name") == "更亮的灯"; }, "the new name, after the line was lost");
    EXPECT_FALSE(sees("rename"));
    mgr::ViewMgr().closeOpen({view::CAHNGENAME});

    // The log opens empty during the lost answer and has to fetch its entries once the line is
    // back.
    loseAnswer([&] {
        tapOn("log");
        waitFor("GuildNoticesView");
        EXPECT_FALSE(sees("frame")) << "it is still empty";
    });
    waitFor(told(GuildNews::founded, {"ann"}));
    EXPECT_FALSE(isOpen(view::GUILD_BAR));
    look("guildLog");
    tapOn("Button_close");
    waitUntil([] { return isOpen(view::GUILD_VIEW) && isOpen(view::GUILD_BAR); }, "the hall again");
}

TEST_F(AtTheGuild, ALeaderLeavesLast) {
    found();
    join("bob");
    // Goes back to town and in again, so the hall shows the new count of members.
    G_mainView();
    openGuild();
    waitFor("2/20");
    tapOn("manage");
    tapOn("leave");
    // A leader cannot leave while bob is still a member.
    EXPECT_EQ(toast(), uiText("GUILD_DEC35"));
    release(server, *guildOf(me()), server.player("bob").role().roleId);
    G_mainView();
    openGuild();
    waitFor("1/20");
    tapOn("manage");
    tapOn("leave");
    tapOn(uiText("SURE"));
    waitUntil([] { return isOpen(view::MAIN); }, "the town");
    EXPECT_FALSE(isOpen(view::GUILD_BAR));
    EXPECT_FALSE(cache::Guild().info());
    openGuild();
    ASSERT_TRUE(isOpen(view::GUILD_LIST));
    type("wanted", "小板凳");
    tapOn("Button_search");
    waitFor("小板凳");
    tapOn("apply");
    // Having just left one guild, he is refused by the next.
    waitFor(uiText("DEC_ERR_14"));
}

TEST_F(AtTheGuild, ALeaderDecidesAboutPeople) {
    found();
    join("bob");
    join("cat");
    // With free entry closed, people have to wait as applicants. They are put on the list
    // directly, and countApplicants then brings the mark to the leader.
    guildOf(me())->isOpen = false;
    for (const char* name : {"dan", "eve"}) {
        createRole(name);
        guildOf(me())->applicants.push_back({server.player(name).role().roleId, GameServer::now()});
    }
    countApplicants(server, *guildOf(me()));
    waitUntil([&] { return badge("members") == "dot"; }, "a mark at the members");
    // Reads the job from the server. Both lookups are dereferenced, so the person must be a
    // member.
    const auto jobOf = [&](const char* name) {
        return guildOf(server.player(name))->memberOf(server.player(name).role().roleId)->job;
    };
    // Starts from the label with the name and climbs two parents to the row, because every row has
    // buttons of the same names.
    const auto actOn = [&](const std::string& name, const char* button) {
        waitFor(name);
        run(0.2);
        engine().tap(the(name).parent()->parent()->find(button)->worldBox().centre());
        run(0.2);
    };

    tapOn("members");
    actOn("bob", "upper");
    look("guildAppoint");
    tapOn("job_2");
    tapOn(uiText("SURE"));
    waitUntil([] { return !isOpen(view::GUILD_RENMING); }, "his new job");
    EXPECT_EQ(jobOf("bob"), guild::vice);
    look("guildMembers");
    actOn("cat", "upper");
    tapOn("job_2");
    tapOn(uiText("SURE"));
    // Bob already holds this job, so cat cannot be given it too.
    EXPECT_EQ(toast(), uiText("GUILD_DEC17"));
    actOn("cat", "lower");
    tapOn(uiText("SURE"));
    waitUntil([&] { return !sees("cat"); }, "cat to be gone");
    EXPECT_FALSE(guildOf(server.player("cat")));

    tapOn("tab_2");
    actOn("dan", "upper");
    // Three members, less cat, plus dan make three again. The same upper button that appoints a
    // member admits an applicant on this tab.
    waitFor("3/20");
    EXPECT_EQ(jobOf("dan"), guild::member);
    look("guildApplicants");
    tapOn("refuseAll");
    tapOn(uiText("SURE"));
    waitFor("empty");
    EXPECT_TRUE(guildOf(me())->applicants.empty());
    tapOn("Button_close");
    waitFor("3/20");
    // With eve refused no applicant is left, and the mark must go.
    EXPECT_EQ(badge("members"), "");

    tapOn("ranks");
    waitFor("GuildTwoRank");
    waitUntil([&] { return the<DigitLabel>("own").text() == "21"; }, "our place");
}

TEST_F(AtTheGuild, AMemberAsksInVain) {
    found();
    join("bob");
    Guild& own = *guildOf(me());
    // Swaps leader and member on the server without telling the client; entering the hall again
    // brings the new job.
    std::swap(own.members[0].job, own.members[1].job);
    G_mainView();
    openGuild();
    waitUntil([] { return cache::Guild().info()->job == guild::member; }, "his job");
    tapOn("manage");
    // Admission is hidden from a plain member, while the notice can still be tapped and answers
    // with a refusal.
    EXPECT_FALSE(sees("admission"));
    tapOn("editNotice");
    EXPECT_EQ(toast(), uiText("GUILD_DEC9"));
    tapOn("members");
    waitFor(uiText("GUILD_DEC8"));
    tapOn(uiText("GUILD_DEC8"));
    EXPECT_EQ(toast(), uiText("GUILD_DEC30"));
    tapOn("tab_2");
    tapOn("refuseAll");
    EXPECT_EQ(toast(), uiText("GUILD_DEC9"));
}

TEST_F(AtTheGuild, WhoIsSentAwayHearsOfIt) {
    found();
    join("bob");
    server.player("bob");
    Guild& own = *guildOf(me());
    // Makes bob the leader, since he is to dismiss ann below.
    std::swap(own.members[0].job, own.members[1].job);
    tellGuild(me(), spokenBy(me(), "大家好", chat::guild));
    waitUntil([] { return cache::Chat().unread(chat::guild) == 1; }, "words in the hall");
    Caller bob(server);
    // Bob must log in with his account and then with his role before the server takes his request.
    bob.ask(AccountLoginAsk{.accountId = "bob", .serverId = 1});
    bob.replyTo<RoleLoginReply>(RoleLoginAsk{});
    EXPECT_EQ(bob.replyTo<DismissReply>(DismissAsk{me().role().roleId}).status, 0);
    waitUntil([] { return isOpen(view::MAIN); }, "the town");
    EXPECT_EQ(toast(), uiText("GUILD_DEC31"));
    EXPECT_TRUE(cache::Player().getguildName().empty());
    // The unread message from before must be dropped together with the guild.
    EXPECT_EQ(cache::Chat().unread(chat::guild), 0) << "what was said there stays there";
}

TEST_F(AtTheGuild, WhoWasSentAwayMeanwhileHearsOfItLater) {
    found();
    join("bob");
    // The line drops before the release, so ann misses the news and can learn it only when she
    // connects again.
    server.dropLine();
    Guild& own = *guildOf(me());
    std::swap(own.members[0].job, own.members[1].job);
    release(server, own, me().role().roleId);
    waitFor(uiText("NET_MGR_DESC2"));
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([] { return isOpen(view::MAIN); }, "the town");
    EXPECT_EQ(toast(), uiText("GUILD_DEC31"));
    EXPECT_FALSE(isOpen(view::GUILD_VIEW));
}

TEST_F(AtTheGuild, TheListOfMembersTellsHisOwnJob) {
    found();
    join("bob");
    tapOn("members");
    waitFor("bob");
    Guild& own = *guildOf(me());
    std::swap(own.members[0].job, own.members[1].job);
    // The jobs were swapped silently. Changing tabs asks for the list again, and the cached job
    // must follow what it says.
    tapOn("tab_2");
    tapOn("tab_1");
    waitFor(uiText("GUILD_DEC8"));
    EXPECT_EQ(cache::Guild().info()->job, guild::member);
    EXPECT_EQ(cache::Guild().info()->guildCount, 2);
}

TEST_F(AtTheGuild, EachPlaceLeadsSomewhereOrSaysWhenItWill) {
    // These objects let the windows count as built, so the refusals below come from the level
    // alone. GUILD_SCIENCE is the one marked as not built. They must outlive the taps.
    const StandIn<view::GUILD_TASK, int> tasks;
    const StandIn<view::GUIILD_QIFU, int> prayers;
    const StandIn<view::GUILD_SHOP, int> shop;
    const NotBuilt closed{&view::GUILD_SCIENCE};
    found();
    me().setProperty(property_index::SCIENCE_RESET, 1);
    me().setProperty(property_index::GUILD_TASK_RP, 1);
    // The mark at the tasks proves that the properties have arrived; before that, an empty mark at
    // research would prove nothing.
    waitUntil([&] { return badge("tasks") == "dot"; }, "a mark at the board");
    EXPECT_EQ(badge("research"), "");  // nothing waits behind a closed door
    for (const auto& [place, word] : {std::pair("tasks", uiText("GUILD_DEC79", {20})),
                                      {"prayer", uiText("SYS_OPNE_LV", {35})},
                                      {"research", uiText("FUNCTION_NOT_OPEN")}}) {
        tapOn(place);
        EXPECT_EQ(toast(), word) << place;
    }
    tapOn("shop");
    EXPECT_TRUE(isOpen(view::GUILD_SHOP));
}

}  // namespace
