/*
 * Plays the way from the login window through the choice of a server and the making of a role into
 * the game. A test calls start(), which may happen several times to stand for a restart, and then
 * touches the window as a player would. Trouble is staged on two sides: server.trouble for the
 * game connection, server.web for the server list, the version answer and the record of roles.
 * Settings that steer the start, such as the platform, are written before start(). Results are
 * read from the screen, the client's cache and the server's own records.
 */
#include <gmock/gmock.h>

#include "game/cache/player_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/main.hpp"
#include "game/screens/welcome.hpp"
#include "game/views/login/server_list.hpp"
#include "support/play.hpp"

namespace {

using ::testing::Contains;
using ::testing::HasSubstr;
using ::testing::Not;

using Login = Play;

TEST_F(Login, ANewPlayerComesInByTouchAndComesBackWithOneTouch) {
    start();
    tapOn("start");
    waitFor("请输入新的名字");
    look("login");
    type("LableAccount", "ann");
    tapOn("start");

    waitForScene(scene::ROLE);
    run(1);
    look("role");
    tapOn("random");
    const std::string name = textOf("label");
    EXPECT_NE(name, "");
    tapOn("hero_2");
    tapOn("create");
    watchBattle();
    EXPECT_EQ(cache::Player().getName(), name);
    EXPECT_EQ(cache::Player().getRoleSex(), 2);
    // The account service hears of the role apart from the change of scene, so its record is
    // waited for and not expected at once.
    waitUntil([&] { return server.web.recordedRoles.size() == 1; });
    EXPECT_EQ(server.web.recordedRoles[0], name);

    // No account is typed this time: the name from the first start is still known, and the role on
    // the server leads past the role scene.
    start();
    tapOn("start");
    waitForScene(scene::MAIN);
    EXPECT_EQ(cache::Player().getName(), name);
}

// A name of blanks alone is refused as empty. Blanks around a name are cut off before it is
// compared, so \" 老提灯人 \" meets bob's role and the field then shows it without them.
TEST_F(Login, ARoleNeedsANameOfItsOwn) {
    server.player("bob").role() = {.roleId = Id64(5), .roleName = "老提灯人"};
    start();
    type("LableAccount", "ann");
    tapOn("start");
    waitForScene(scene::ROLE);
    type("lab_name", "   ");
    tapOn("create");
    waitFor(uiText("COPY_6"));
    type("lab_name", " 老提灯人 ");
    tapOn("create");
    waitFor(uiText("LOGIN_ACCCOUNT_EXIT"));
    EXPECT_EQ(textOf("label"), "老提灯人");
    type("lab_name", "新提灯人");
    tapOn("create");
    watchBattle();
    EXPECT_EQ(cache::Player().getName(), "新提灯人");
}

// Whether he goes on at once or by the first window.
TEST_F(Login, ARoleWhoseAnswerWasLostIsANewOne) {
    for (const std::string name : {"ann", "bob"}) {
        start();
        type("LableAccount", name);
        tapOn("start");
        waitForScene(scene::ROLE);
        type("lab_name", name);
        // The server still takes the request but says nothing. The 0.3 seconds let it make the
        // role before the line drops, so the client cannot know that the role exists.
        server.trouble.silent = true;
        tapOn("create");
        run(0.3);
        server.dropLine();
        server.trouble.silent = false;
        // Ann connects again from the message itself; bob cancels and has to touch start once
        // more. Both must be treated as new players, with the first battle and the first gift.
        tapOn(uiText(name == "ann" ? "NET_MGR_DESC2" : "CANCEL"));
        if (name == "bob") tapOn("start");
        watchBattle();
        EXPECT_TRUE(isOpen(view::ACT_FIRST_CHANGE)) << "the first gift of " << name;
        EXPECT_EQ(cache::Player().getName(), name);
        // Counted by name, since in bob's round the list already holds ann. Exactly one entry
        // shows that the second entry did not record the role again.
        waitUntil([&] { return std::ranges::count(server.web.recordedRoles, name) == 1; }, "the account service");
        EXPECT_THAT(console, Contains("player data 3002"));
        // Without this the line from ann's round would satisfy the check in bob's.
        console.clear();
    }
}

TEST_F(Login, ARoleThatIsThereAlreadyEnters) {
    start();
    type("LableAccount", "ann");
    tapOn("start");
    waitForScene(scene::ROLE);
    // The role appears on the server only after the client has been sent to the role scene.
    // Creating must then lead to the role that is there, under its own name.
    for (auto& [key, player] : server.players()) player.role() = {.roleId = Id64(5), .roleName = "老提灯人"};
    tapOn("create");
    waitForScene(scene::MAIN);
    EXPECT_EQ(cache::Player().getName(), "老提灯人");
}

TEST_F(Login, ThePlayerChoosesAServer) {
    server.player("ann", 3).role().roleId = Id64(7);
    start();
    waitFor("星落原");  // nobody yet: a recommended one
    type("LableAccount", "ann");
    tapOn("server");
    tapOn("我的角色");
    waitFor("盐镇");
    look("servers");
    tapOn("1-10区");
    waitFor("落日灯塔");
    look("serverPage");
    // The server under repair answers with its notice and is not chosen; the panel stays open for
    // the next touch.
    tapOn("雾港");  // under repair
    waitFor("正在修船，请晚些再来");
    tapOn(uiText("SURE"));
    tapOn("落日灯塔");
    EXPECT_FALSE(sees("serverPanel"));
    EXPECT_EQ(textOf("serverName"), "落日灯塔");
    tapOn("start");
    // Ann has a role on server 3 only, so choosing server 1 leads to the role scene and not into
    // the game.
    waitForScene(scene::ROLE);
    EXPECT_EQ(vars().server_id, 1);
}

TEST_F(Login, AnotherNameHasOtherServers) {
    server.player("ann", 3).role().roleId = Id64(7);
    start();
    waitFor("星落原");
    tapOn("server");
    tapOn("我的角色");
    waitFor(uiText("LOGIN_NO_ROLE"));
    look("noRole");
    tapOn("推荐");
    tapOn("Button_hide");
    type("LableAccount", "ann");
    // The list on show was asked for before ann was named. The start has to wait for her own list,
    // which holds server 3; the recommended one shown until now would be wrong for her.
    tapOn("start");  // in the same breath
    waitForScene(scene::MAIN);
    EXPECT_EQ(vars().server_id, 3);
}

TEST_F(Login, AServerThatIsNotThereIsNoLostConnection) {
    start();
    waitFor("星落原");
    server.trouble.refuse[AccountLoginAsk::id] = status::accountClosed;
    type("LableAccount", "bea");
    tapOn("start");
    waitFor(uiText("ERROR_DEC1"));
    tapOn(uiText("NET_MGR_DESC9"));

    // Port 0 lets the system pick a free port. The listener is gone at the end of the statement,
    // so the address is well formed but nobody answers there.
    const std::string nobody = text("127.0.0.1:", Listener(0).port());
    server.web.instead["/serverlist"] =
        text(R"({"ret": 1, "msg": {"recom_list": [{"server_id": 7, "area_id": 7, "name": "新岸", "server": ")", nobody,
             "\"}]}}");
    type("LableAccount", "ann");
    // The second round shows that a failed try leaves the window usable: the overlay is gone and
    // the server is still chosen.
    for (int tries = 0; tries < 2; ++tries) {
        tapOn("start");
        waitUntil([] { return isOpen(view::LOADING_VIEW); }, "the overlay");
        waitFor(uiText("NET_MGR_DESC3"));
        EXPECT_FALSE(isOpen(view::LOADING_VIEW));
        tapOn(uiText("NET_MGR_DESC9"));
        EXPECT_EQ(textOf("serverName"), "新岸");
    }
    // Coming to the foreground fetches the list again. With this answer no server is left, so
    // start can only say so.
    server.web.instead["/serverlist"] = R"({"ret": 0})";
    engine().onForeground();
    run(1);
    tapOn("start");
    waitFor(uiText("LOGIN_NO_SERVER"));
}

TEST_F(Login, ComingBackToTheWindowKeepsTheServerThatWasChosen) {
    start();
    waitFor("星落原");
    tapOn("server");
    // The answer carries neither recommended servers nor a page count. It may fill the page, but
    // must not wipe out the tabs or the chosen server.
    server.web.instead["/serverlist"] =  // of the page alone
        R"({"ret": 1, "msg": {"list": [{"server_id": 1, "area_id": 1, "name": "旧岸"}]}})";
    tapOn("1-10区");
    waitFor("旧岸");
    EXPECT_TRUE(sees("1-10区"));
    EXPECT_EQ(textOf("serverName"), "星落原");
    server.web.instead.clear();
    // Leaving the tab and coming back fetches the page again, now with the usual answer.
    tapOn("推荐");
    tapOn("1-10区");
    tapOn("落日灯塔");
    const auto comeBack = [&] {
        engine().onForeground();
        run(2);
        return textOf("serverName");
    };
    EXPECT_EQ(comeBack(), "落日灯塔");
    server.web.instead["/serverlist"] =
        R"({"ret": 1, "msg": {"pageTotal": 1, "recom_list": [{"server_id": 7, "area_id": 7, "name": "新岸"}]}})";
    EXPECT_EQ(comeBack(), "新岸") << "the chosen one is gone";
}

TEST_F(Login, TheServerListIsAskedForAgainUntilItComes) {
    server.web.down = true;
    settings.set("g_win_update", false);
    start();
    waitFor(uiText("LOGIN_DEC2"));
    tapOn("start");  // nowhere to go
    run(2);
    EXPECT_EQ(mgr::SceneMgr().checkCurScene(), scene::LOGIN);
    // Nothing is touched from here on: the list has to arrive through the client's own repeated
    // asking.
    server.web.down = false;
    waitFor("星落原");
}

TEST_F(Login, NothingOfWhoPlayedBeforeStays) {
    settings.set("g_win_update", false);
    start();
    type("LableAccount", "ann");
    tapOn("start");
    waitForScene(scene::ROLE);
    // Both values are set by hand so that they differ from zero; otherwise the checks after the
    // logout would prove nothing.
    vars().fight_skip_bt = 1;
    cache::Player().setRoleSex(1);
    mgr::sdk().logout();
    waitFor("LableAccount");
    EXPECT_EQ(vars().fight_skip_bt, 0);
    EXPECT_EQ(cache::Player().getRoleSex(), 0);
}

// With a last server of 9, which no list holds, the choice falls on the first of his own, 1,
// although it is under repair. Without a last server that one is passed over for 2. Empty pages
// give a null pointer, so callers have to test for it.
TEST_F(Login, PicksTheServerThatThePlayerExpects) {
    const auto entry = [](std::int32_t id, ServerState state) {
        return ServerEntry{.server_id = id, .type = static_cast<std::int32_t>(state)};
    };
    using enum ServerState;
    const std::vector<ServerEntry> open{entry(1, repaired), entry(2, fresh), entry(3, busy)}, closed{entry(4, full)};
    struct Case {
        const char* what;
        ServerPages pages;
        std::optional<ServerEntry> last;
        int chosen;
    };
    const Case cases[] = {
        {"a new account", {.recom_list = open}, entry(3, busy), 2},
        {"nothing recommended is open", {.recom_list = closed}, {}, 4},
        {"the first of his own that is open", {.recom_list = closed, .my_list = open}, {}, 2},
        {"the last one, whatever its state", {.recom_list = closed, .my_list = open}, entry(1, fresh), 1},
        {"the last one is gone", {.recom_list = closed, .my_list = open}, entry(9, fresh), 1},
    };
    for (const Case& one : cases) EXPECT_EQ(one.pages.defaultChoice(one.last)->server_id, one.chosen) << one.what;
    EXPECT_EQ(ServerPages().defaultChoice({}), nullptr);

    // The numbers 0 and 65536 lie just outside the range of ports, and 80x has a rest after its
    // digits.
    for (const char* broken : {"", "host", ":80", "host:", "host:0", "host:65536", "host:80x"})
        EXPECT_FALSE(addressOf({.server = broken})) << broken;
    EXPECT_EQ(addressOf({.server = "play.example:9101"})->port, 9101);
}

TEST_F(Login, AStoreMayReviewTheClient) {
    settings.set("platform", "ios");
    server.web.down = true;
    start();
    run(9);
    EXPECT_EQ(engine().scene(), nullptr);  // nothing is shown before the answer
    server.web.down = false;
    server.web.inReview = true;
    waitForScene(scene::LOGIN);
    EXPECT_EQ(vars().g_ios_state, 0);
    tapOn("start");
    waitForScene(scene::ROLE);  // nobody has said whose phone it is

    // None of these counts as being under review, neither the quoted number nor the page of
    // markup. The question is asked at the start, hence a start() in each round.
    for (const char* answer : {"0", "\"1\"", "", "<h1>1</h1>"}) {
        server.web.instead["/getCurrentVersion/getVersionStatus"] = answer;
        start();
        waitForScene(scene::LOGIN);
        EXPECT_EQ(vars().g_ios_state, 1) << answer;
    }
}

TEST_F(Login, OnAPhoneThePlatformKnowsThePlayer) {
    settings.set("platform", "android");
    settings.set("phone", Value::Map{{"channel", "517"},
                                     {"tpid", "9"},
                                     {"areaId", 4},
                                     {"openId", "open-ann"},
                                     {"account", "phone-ann"},
                                     {"flag", "token-of-ann"}});
    start();
    waitFor("星落原");
    EXPECT_FALSE(sees("LableAccount"));
    EXPECT_EQ(app->nous.areaId, 4);
    tapOn("start");
    waitForScene(scene::ROLE);
    EXPECT_EQ(vars().debug_accountId, "phone-ann");
    EXPECT_TRUE(server.players().contains("phone-ann@11"));
    // The token is handed over by the phone and must not show up in what the client prints.
    EXPECT_THAT(console, Not(Contains(HasSubstr("token-of-ann"))));

    tapOn("create");
    watchBattle();
    app->sdkHelper.report(10);  // the platform's own menu logged the player out
    waitForScene(scene::LOGIN);
    waitFor("星落原");
    // A logout from outside has to forget the account and close the connection, not merely change
    // the scene.
    EXPECT_EQ(vars().debug_accountId, "");
    EXPECT_FALSE(mgr::NetMgr().isConnect());
}

}  // namespace
