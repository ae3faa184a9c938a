/*
 * Leads accounts through Caller connections into a GameServer and checks what each step lets them
 * do. An account ask fails until a role exists; after that it gives a sign, with which a lost
 * connection can be taken up again, and the role login brings the player's data. Other tests cover
 * a second login, the change of day, and saving. Each test builds its own servers, because those
 * on saving need options of their own and more than one server on the same file.
 */
#include "message/login.hpp"

#include <gmock/gmock.h>

#include "message/arena.hpp"
#include "message/pack.hpp"
#include "message/red_bags.hpp"
#include "message/status.hpp"
#include "message/tower.hpp"
#include "platform/console.hpp"
#include "support/caller.hpp"
#include "support/folder.hpp"

namespace {

// The folder has to be declared before the engine, which takes its writable path from it. The tap
// swallows what the console would print.
class Login : public ::testing::Test {
protected:
    TestFolder folder;
    Engine engine{{.writable = folder / "client"}};
    ConsoleTap quiet{[](std::string_view) {}};

    static AccountLoginAsk account(const std::string& name) { return {.accountId = name, .serverId = 1}; }
    // Creates the role only if the account is refused, then asks again, so the caller gets the
    // same kind of reply for new and known accounts. The account's name becomes the role's name
    // and must therefore be allowed as one.
    static AccountLoginReply enter(Caller& caller, const std::string& name) {
        if (caller.ask(account(name)).status != 0) caller.ask(CreateRoleAsk{.roleSex = 1, .roleName = name});
        return caller.ask(account(name)).as<AccountLoginReply>();
    }
};

TEST_F(Login, ANewAccountMakesItsRoleFirst) {
    GameServer server;
    Caller caller(server);
    EXPECT_EQ(caller.ask(AccountLoginAsk{}).status, 21010005);
    EXPECT_EQ(caller.ask(account("ann")).status, 21010001);
    EXPECT_EQ(caller.ask(CreateRoleAsk{.roleName = " "}).status, 21010003);
    // A wide space and a zero-width space count as nothing, so this name is as empty as the blank
    // one before.
    EXPECT_EQ(caller.ask(CreateRoleAsk{.roleName = "\u3000\u200B"}).status, 21010003);
    // The second name is the first one with invisible characters around it, which must not help it
    // through.
    for (const char* name : {"传令官", "\u200B传令官 ", "官方小灯", "傻逼"})
        EXPECT_EQ(caller.ask(CreateRoleAsk{.roleName = name}).status, status::nameNotProper) << name;
    // Thirteen characters are too many, and they are counted as characters of the name, not of the
    // alphabet.
    EXPECT_EQ(caller.ask(CreateRoleAsk{.roleName = "一二三四五六七八九十一二三"}).status, status::nameTooLong);
    // The name is proper, so the sex must be what is refused. The refusal must not reserve the
    // name either, as the next request uses it.
    EXPECT_NE(caller.ask(CreateRoleAsk{.roleSex = 100, .roleName = "灯"}).status, 0);

    EXPECT_GT(caller.ask(CreateRoleAsk{.roleSex = 2, .roleName = " 灯"}).as<CreateRoleReply>().createTime, 0);

    const auto role = caller.replyTo<RoleLoginReply>(RoleLoginAsk{}).as<RoleLoginReply>();
    // The blank in front was dropped, so the name that bob asks for below is the same and already
    // taken.
    EXPECT_EQ(role.roleInfo.roleName, "灯");
    EXPECT_EQ(role.roleInfo.sex, 2);
    EXPECT_GT(role.money.moneyZs, 0);
    EXPECT_FALSE(role.roleInfo.roleProperty.empty());

    Caller other(server);
    other.ask(account("bob"));
    EXPECT_EQ(other.ask(CreateRoleAsk{.roleName = "灯"}).status, 21010002);
}

TEST_F(Login, WhatOpensWithALevelIsClosedToANewcomer) {
    GameServer server;
    Caller caller(server);
    enter(caller, "ann");
    Player& ann = server.player("ann");
    const auto statuses = [&] {
        return std::vector{caller.ask(ArenaRewardAsk{}).status, caller.ask(SendRedBagAsk{}).status,
                           caller.ask(TowerAsk{}).status, caller.ask(TowerGoodsAsk{}).status};
    };
    EXPECT_THAT(statuses(), testing::Each(status::notYet));
    ann.setProperty(property_index::LV, 40);
    // Some asks may still be refused for other reasons. What matters is that none of them is told
    // to come back later.
    EXPECT_THAT(statuses(), testing::Not(testing::Contains(status::notYet)));
}

TEST_F(Login, AReconnectNeedsTheSignOfTheLogin) {
    GameServer server;
    Caller first(server);
    const Secret sign = enter(first, "ann").loginSign;
    server.dropLine();
    first.poll();
    first.poll();
    EXPECT_FALSE(first.connected());

    Caller second(server);
    EXPECT_EQ(second.ask(ReconnectAsk{}).status, 21090005);
    EXPECT_EQ(second.ask(ReconnectAsk{Secret("guess")}).status, 21090005);
    // A reconnect is answered with a push first and its own reply after it, so next() has to fetch
    // that one before anything else is asked.
    EXPECT_EQ(second.ask(ReconnectAsk{sign}).id, MoneyPush::id);  // what may have changed meanwhile
    EXPECT_EQ(second.next().status, 0);
    EXPECT_EQ(second.ask(RoleInfoAsk{}).as<RoleInfoReply>().roleInfo.roleName, "ann");
}

TEST_F(Login, WhoLogsInElsewhereTakesTheRoleOver) {
    GameServer server;
    Caller first(server), second(server);
    enter(first, "ann");
    enter(second, "ann");
    // The first connection is told why before it closes, so the message has to be read before the
    // loop that waits for the end.
    EXPECT_EQ(first.next().status, 20010102);
    EXPECT_TRUE(happens([&] { return !first.connected(); }, [&] { first.poll(); }));
    EXPECT_EQ(second.ask(RoleInfoAsk{}).status, 0);
}

TEST_F(Login, ASeasonedPlayerNeedsNoStart) {
    GameServer server;
    Caller caller(server);
    EXPECT_EQ(caller.ask(account(std::string(seasonedAccount))).status, 0);
    const auto role = caller.replyTo<RoleLoginReply>(RoleLoginAsk{}).as<RoleLoginReply>();
    EXPECT_GT(role.roleInfo.roleLevel, 100);
    EXPECT_GT(caller.ask(PackAsk{}).as<PackReply>().packInfo.size(), 100U);
}

TEST_F(Login, ANewDayBringsWhatIsDaily) {
    GameServer server;
    Caller caller(server);
    enter(caller, "ann");
    Player& player = server.player("ann");
    // Sets it to 0, so that a refill can be seen. Regenerating on the same day must leave it
    // there, and 86400 seconds later it must not.
    player.setProperty(property_index::TILI_BUY, 0);
    const std::int64_t now = GameServer::now(), days = player.property(property_index::ATT_40790);
    player.regenerate(now);
    EXPECT_EQ(player.property(property_index::TILI_BUY), 0);
    player.regenerate(now + 86400);
    EXPECT_GT(player.property(property_index::TILI_BUY), 0);
    EXPECT_EQ(player.property(property_index::ATT_40790), days + 1);
}

TEST_F(Login, PlayersAreRemembered) {
    const ServerOptions options{.savedIn = folder / "server.json"};
    std::string roleId;
    {
        // The inner block ends this server before the next one opens the same file, which two
        // can't hold at once.
        GameServer server(options);
        Caller caller(server);
        roleId = enter(caller, "ann").roleIdStr;
        server.player("ann").earn(2, 5000);
        // An account without a role isn't kept, so just one player is there after the restart.
        Caller(server).ask(account("who has only knocked"));
    }
    GameServer server(options);
    Caller caller(server);
    EXPECT_EQ(caller.ask(account("ann")).as<AccountLoginReply>().roleIdStr, roleId);
    // The role began with 500, and the 5000 that were earned came on top.
    EXPECT_EQ(caller.replyTo<RoleLoginReply>(RoleLoginAsk{}).as<RoleLoginReply>().money.moneyZs, 5500);
    EXPECT_EQ(server.players().size(), 1U);
}

TEST_F(Login, PlayersAreSavedWhileTheServerRuns) {
    const auto file = folder / "server.json";
    GameServer server({.savedIn = file});
    Caller caller(server);
    enter(caller, "ann");
    const auto isSaved = [&] { return readFile(file).value_or("").find("ann@1") != std::string::npos; };
    EXPECT_TRUE(happens(isSaved, [&] { server.poll(); }));

    // A file stands where the folder should be, so nothing can be written below it. Once it is
    // gone, the server has to try again by itself within fifteen seconds of polling.
    writeFileSafely(folder / "full", "");
    GameServer other({.savedIn = folder / "full/server.json"});
    EXPECT_FALSE(other.save());
    std::filesystem::remove(folder / "full");
    for (int seconds = 0; seconds < 15; ++seconds) {
        engine.step(1);
        other.poll();
    }
    EXPECT_TRUE(readFile(folder / "full/server.json")) << "there is room again";
    EXPECT_ANY_THROW(GameServer({.savedIn = file})) << "each would write over what the other one knows";
}

}  // namespace
