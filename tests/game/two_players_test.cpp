// Two players, each in front of a client of his own, in two processes. Ann's runs the server, too.
#include <sys/wait.h>
#include <unistd.h>

#include "game/cache/chat_cache.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/cache/guild_dungeon_cache.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/main.hpp"
#include "server/guild_dungeon.hpp"
#include "support/guilds.hpp"
#include "support/play.hpp"

namespace {

// Ann and Bob are made by hand in the one test below and driven through play(), not run by gtest.
// TestBody is pure virtual in the fixture, so it needs an empty body before either can be made.
class Someone : public Play {
protected:
    void TestBody() override {}

    // Either screen counts as being there: Bob has no guild yet and goes on to search the list,
    // while Ann is a member already.
    void enterHall() {
        tapOn("Panel_guild");
        waitUntil([] { return isOpen(view::GUILD_VIEW) || isOpen(view::GUILD_LIST); }, "the guild, or a list of them");
    }
    // What can be done with a member: the buttons of his row.
    void actOn(const std::string& name, const char* button) {
        waitFor(name);
        run(0.5);
        // The label with the name sits two levels below its row. Other rows may have buttons of
        // the same name, so the search starts at this row and not at the whole screen.
        engine().tap(the(name).parent()->parent()->find(button)->worldBox().centre());
        run(0.3);
    }
};

class Ann : public Someone {
public:
    Ann() {
        createRole("ann");
        createRole("bob");
        foundedBy(server.player("ann"));
        // With the guild closed Bob has to apply, which gives play() somebody at the door to let
        // in.
        own().isOpen = false;
        own().level = guild::dungeonLevel;
        bob().reachLevel(35);
        enterGame("ann");  // that takes a while, and bob would lose patience
    }
    int address() const { return server.port(); }
    void play() {
        enterHall();
        waitUntil([&] { return badge("members") == "dot"; }, "somebody at the door");
        tapOn("members");
        tapOn("tab_2");
        actOn("bob", "upper");
        // The server lives in this process, so Ann can wait on its state directly. Bob has only
        // what his client was told.
        waitUntil([&] { return guildOf(bob()) == &own(); }, "bob to be in");
        own().memberOf(bob().role().roleId)->since = 0;

        tapOn("Button_close");
        tapOn("home");
        tapOn("btnChat");
        tapOn("tab_2");
        // This is the signal between the two processes: Bob waits for these very words before he
        // goes down to fight.
        type("message", "下去看看吧");
        tapOn("Button_send");
        waitUntil([&] { return !descentOf(server, own()).strikers.empty(); }, "bob to fight below");
        tapOn("Button_close");
        enterHall();
        tapOn("dungeon");
        tapOn("strikers");
        waitFor(uiText("GUILD_TEXT2", {1}));
        EXPECT_LT(cache::GuildDungeon().state()->currHp, cache::GuildDungeon().state()->maxHp);
        tapOn("Button_close");

        tapOn("members");
        actOn("bob", "upper");
        tapOn("job_1");
        tapOn(uiText("SURE"));
        // Ann's own client must learn of the handover first. Then Bob, now leader, dismisses her,
        // and that throws her back to the main screen with a message.
        waitUntil([] { return cache::Guild().info()->job != guild::leader; }, "another leader");
        waitUntil([] { return isOpen(view::MAIN); }, "what the new leader thinks of her");
        EXPECT_EQ(toast(), uiText("GUILD_DEC31"));
        EXPECT_EQ(own().members.size(), 1U);
    }

private:
    Player& bob() { return server.player("bob"); }
    Guild& own() { return *std::ranges::find(guilds(server), "新的灯", &Guild::name); }
};

class Bob : public Someone {
public:
    explicit Bob(int address) { serverPort = address; }
    void play() {
        enterGame("bob");
        enterHall();
        type("wanted", "新的灯");
        tapOn("Button_search");
        // The search has worked when no second row is left, so that "apply" can only mean the
        // guild he looked for.
        waitUntil([&] { return !the<TableView>("guilds").cell(1); }, "the one that he looks for");
        tapOn("apply");
        waitUntil([] { return isOpen(view::GUILD_VIEW); }, "ann to let him in");
        const auto isHers = [](const ChatRecord& one) { return one.said.contentStr == "下去看看吧"; };
        waitUntil([&] { return std::ranges::any_of(cache::Chat().take(chat::guild), isHers); }, "ann's words");

        tapOn("dungeon");
        engine().tap(the("boss_light").worldBox().centre());
        waitUntil([] { return isOpen(view::GUILD_FB); }, "the first room");
        run(0.5);
        tapOn("stage_1");
        waitUntil([] { return mgr::Fight().getPlayer(11) != nullptr; }, "the battle");
        mgr::Fight().jumpFight();
        waitFor(uiText("LEVEL_UP_GO_ON"));
        engine().tap({screenSize.width / 2, 20});
        waitUntil([] { return isOpen(view::GUILD_FB); }, "the room again");

        tapOn("home");
        // Each round asks the server anew and gives the answer 0.3 seconds, until Ann's handover
        // shows in his job.
        waitUntil(
            [&] {
                request(GuildInfoAsk{});
                run(0.3);
                return cache::Guild().info()->job == guild::leader;
            },
            "to lead");
        tapOn("members");
        actOn("ann", "lower");
        tapOn(uiText("SURE"));
        waitUntil([] { return cache::Guild().info()->guildCount == 1; }, "to be alone");
    }
};

TEST(TwoPlayers, SeeEachOthersDoingsInTheirGuild) {
    int line[2];
    ASSERT_EQ(pipe(line), 0);
    // The fork comes before either player is made, so each process builds a client of its own. Bob
    // then blocks in read until Ann is in the game and sends her port.
    const pid_t other = fork();
    if (other == 0) {
        int address = 0;
        if (read(line[0], &address, sizeof address) == sizeof address) Bob(address).play();
        // Bob's failures are counted in his process only, so they travel as exit status 1. _exit
        // keeps the child from running on into the rest of the parent's tests.
        _exit(HasFailure());
    }
    Ann ann;
    const int address = ann.address();
    ASSERT_EQ(write(line[1], &address, sizeof address), static_cast<ssize_t>(sizeof address));
    ann.play();
    // Starts at -1 so that a failed waitpid does not pass for success. The status is 0 only if Bob
    // ended normally with no failure; a crash gives another value.
    int result = -1;
    waitpid(other, &result, 0);
    EXPECT_EQ(result, 0);
}

}  // namespace
