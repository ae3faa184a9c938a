// Whatever somebody asks for, in whatever order: the server goes on, and nobody ends up with less than nothing.
#include <gtest/gtest.h>

#include "message/login.hpp"
#include "platform/console.hpp"
#include "server/guild.hpp"
#include "support/caller.hpp"
#include "support/folder.hpp"
#include "support/mischief.hpp"

namespace {

class AnyRequest : public ::testing::Test {
protected:
    // The failures were gathered by hear() while the test ran. They are looked at here, so that
    // each test of this class is checked for them at its end.
    ~AnyRequest() override { EXPECT_EQ(failures, "") << "a handler failed"; }

    void enter(const std::string& account) {
        caller.ask(AccountLoginAsk{.accountId = account, .serverId = 1});
        player = &server.player(account);
        if (!player->exists()) caller.ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = account});
        caller.replyTo<RoleLoginReply>(RoleLoginAsk{});
        // The session is kept, so that a test can notice when a random request has moved the
        // player to another one.
        own = player->session;
    }
    void ask(const Format& format) {
        const auto request = format.make();
        mischief.fill(format, request.get());
        caller.send(format, request.get());
        // The heartbeat goes out last, so its reply shows that the request before it has been
        // dealt with. Without it, a request that has no answer would keep the loop below waiting.
        // A lost connection ends the loop, too.
        caller.send(HeartbeatAsk{});  // some requests have no answer
        do caller.poll();
        while (caller.connected() && !std::ranges::count(caller.heard(), HeartbeatReply::id, &Caller::Heard::id));
        // The exchange leaves the list empty. Otherwise an old heartbeat reply would end the next
        // wait too early.
        for (const Caller::Heard& heard : std::exchange(caller.heard(), {})) learn(heard);
    }
    void learn(const Caller::Heard& heard) {
        const Format* known = findMessage(heard.id);
        if (!known) return;
        const auto said = known->make();
        EXPECT_TRUE(decodeReply(*known, said.get(), heard.body)) << known->name;
        // What the server said is passed on to mischief, which also fills the requests.
        mischief.hear(toValue(*known, said.get()));
    }
    // The guild of the others, or the first of them founds one.
    void join(Player& one) {
        for (Guild& guild : guilds(server))
            if (guild.name == "新的灯") return (void)admit(server, guild, one.role().roleId);
        foundGuild(one, "新的灯", 1);
    }
    // No kind of money may fall below 0, and an item that is used up must leave the pack instead
    // of staying there with an amount of 0.
    void expectNoDebts() {
        for (std::int32_t type = money::gold; type <= money::last; ++type)
            ASSERT_GE(player->money(type), 0) << "money " << type;
        for (const PackItem& item : player->state<Pack>().items) ASSERT_GT(item.amount, 0) << item.mId;
    }
    void hear(std::string_view line) {
        if (line.starts_with("-----")) failures += text(line, "\n");
        if (line.starts_with("  ")) listed.emplace_back(line.substr(2));
    }

    TestFolder folder;
    Engine engine{{.writable = folder.path()}};
    std::string failures;
    std::vector<std::string> listed;  // commands
    // The order of these members matters. The tap writes to failures and listed, so they come
    // before it, and the server comes after it, so that its lines are heard from its making to its
    // end.
    ConsoleTap tap{[this](std::string_view line) { hear(line); }};
    GameServer server;
    Caller caller{server};
    Player* player{};
    Session* own{};
    Mischief mischief{numberOf("SEED", 1), 1};  // an empty list must end a request
};

TEST_F(AnyRequest, WithAnyNumbers) {
    std::vector<const Format*> known;
    constexpr int ofTests = 198'000;
    for (int id = 100'000; id < ofTests; ++id)
        if (const Format* format = findMessage(id)) known.push_back(format);
    ASSERT_GT(known.size(), 100U);
    for (const char* account : {"ann", "veteran"}) {
        enter(account);
        // The formats are drawn by chance, so a round has as many requests as there are formats,
        // but some may come twice and others not at all.
        for (std::uint32_t i = numberOf("ROUNDS", 8) * static_cast<std::uint32_t>(known.size()); i > 0; --i) {
            const Format& format = *mischief.oneOf(known);
            SCOPED_TRACE(format.name);
            ask(format);
            // An ASSERT inside expectNoDebts() leaves only that function. This wrapper ends the
            // test as well.
            ASSERT_NO_FATAL_FAILURE(expectNoDebts());
            ASSERT_TRUE(caller.connected());
            if (player->session != own) enter(account);  // he has logged in as somebody else
        }
    }
}

// Guilds, battles and markets bring people together, and what they do has its end at midnight.
TEST_F(AnyRequest, InCompanyOverManyDays) {
    std::vector<const Format*> shared;
    for (const auto& [first, last] : {std::pair(117'000, 117'999), {119'000, 119'999}, {122'000, 129'999}})
        for (int id = first; id <= last; ++id)
            if (const Format* format = findMessage(id)) shared.push_back(format);
    const char* people[] = {"ann", "bob", "veteran", "eve"};
    for (const char* account : people) {
        enter(account);
        if (player->level() < 60) player->reachLevel(60);
        player->earn(money::diamonds, 1'000'000);
        if (!guildOf(*player)) join(*player);
    }
    for (std::uint32_t visit = 40 * numberOf("ROUNDS", 1); visit > 0; --visit) {
        // Up to 40 hours go by between two visits, so many of them have a midnight in between.
        engine.setWallTime(engine.wallTime() + static_cast<double>(3600 * mischief.below(41)));
        enter(people[mischief.below(4)]);
        // The requests of an earlier visit may have cost him his guild, so he joins again before
        // he goes on.
        if (!guildOf(*player)) join(*player);
        for (int i = 0; i < 60; ++i) {
            const Format& format = *mischief.oneOf(shared);
            SCOPED_TRACE(format.name);
            ask(format);
            ASSERT_NO_FATAL_FAILURE(expectNoDebts());
            ASSERT_TRUE(caller.connected());
        }
    }
}

TEST_F(AnyRequest, AndAnyCommand) {
    enter("ann");
    // The answer to "?" comes over the console, where hear() collects each line that begins with
    // two spaces as a command.
    caller.replyTo<CommandReply>(CommandAsk{"?"});
    ASSERT_GT(listed.size(), 5U);
    // The loop runs over a copy, because hear() may add to listed while the commands are carried
    // out, and that would make the iterators invalid.
    for (const std::string& line : std::vector(listed)) {
        const std::string name = line.substr(0, line.find(' '));
        // These are the limits of a 64-bit number. The greatest comes twice in a row, so that an
        // amount which is already huge is asked to grow once more.
        for (const char* words : {"", " -1 -1", " 2 9223372036854775807", " 2 9223372036854775807",
                                  " 2 -9223372036854775808", " 304 9223372036854775807", " x y"}) {
            SCOPED_TRACE(name + words);
            caller.replyTo<CommandReply>(CommandAsk{name + words});
            ASSERT_NO_FATAL_FAILURE(expectNoDebts());
            player->state<Pack>().items.clear();
        }
    }
}

}  // namespace
