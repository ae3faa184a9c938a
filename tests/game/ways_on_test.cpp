// The worst moments for a line to be lost, a server to refuse or to be silent: the player always finds a way on.
#include "game/cache/activities_cache.hpp"
#include "game/cache/adventure_cache.hpp"
#include "game/cache/artifacts_cache.hpp"
#include "game/cache/islands_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/title_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/proxy/login_proxy.hpp"
#include "game/screens/main.hpp"
#include "message/codec.hpp"
#include "message/status.hpp"
#include "support/play.hpp"

namespace {

// Each test goes in through the screens, breaks the line or the answers at one chosen moment, and
// then plays on as a player would. The helpers are the steps of that path: createRole stops on the
// role screen with nothing created yet, and reconnect taps the offer that a lost line leaves on
// the screen.
class WaysOn : public Play {
protected:
    void createRole(const std::string& account = "ann") {
        start();
        type("LableAccount", account);
        tapOn("start");
        waitForScene(scene::ROLE);
        run(1);
        tapOn("random");
    }
    void loseLine() {
        server.dropLine();
        // The client notices the loss in its own time. Without this wait a test could go on while
        // isConnect still says yes.
        waitUntil([] { return !mgr::NetMgr().isConnect(); }, "the loss");
    }
    void reconnect() { tapOn(uiText("NET_MGR_DESC2")); }
    bool waits() { return isOpen(view::LOADING_VIEW); }
};

TEST_F(WaysOn, AtTheCreationOfARole) {
    createRole();
    loseLine();
    reconnect();
    waitUntil([] { return mgr::NetMgr().isConnect(); }, "the connection");
    waitUntil([this] { return !waits(); }, "the answer");
    tapOn("create");
    waitForScene(scene::FIGHT);
}

TEST_F(WaysOn, WhileTheFirstBattleLoadsAndAtItsEnd) {
    createRole();
    tapOn("create");
    waitUntil([this] { return server.hasRole("ann", vars().server_id); }, "the role");
    // The role is on the server and the battle has begun to load, so the loss falls into the
    // loading itself.
    waitUntil([] { return vars().fight_guide; }, "the battle to load");
    loseLine();
    waitForScene(scene::FIGHT);
    run(2);
    tapOn("Button_1");  // skips it
    reconnect();
    waitForScene(scene::MAIN);
    EXPECT_FALSE(waits());
}

TEST_F(WaysOn, WhenTheRoleLoginIsSilentOrRefused) {
    createRole();
    tapOn("create");
    waitForScene(scene::FIGHT);
    run(2);
    server.trouble.silent = true;
    tapOn("Button_1");
    run(11);
    EXPECT_FALSE(waits());
    // Assigning the whole struct also puts silent back to its default, so the server answers
    // again, now with a refusal.
    server.trouble = {.refuse = {{RoleLoginAsk::id, status::notUsable}}};
    reconnect();
    waitForScene(scene::LOGIN);
    waitFor("LableAccount");
    waitFor(uiText("RES_GG_86"));  // why he is here
}

// He is in the town, and of all that was asked with his role nothing has arrived.
TEST_F(WaysOn, WhenTheLineIsLostBetweenTheRoleAndItsNews) {
    bool isIn = false;
    PacketSplitter splitter;
    server.trouble.onTheWay = [&](std::string_view packets) {
        if (isIn) return std::string();
        // The packets that carry the role's reply are still handed on whole. From the next call on
        // an empty string takes their place.
        splitter.take(packets, [&](const Packet& packet) { isIn |= packet.id == RoleLoginReply::id; });
        return std::string(packets);
    };
    enterGame("veteran");
    // With the hook gone, answers get through again. What it swallowed has to come anew after the
    // loss below.
    server.trouble.onTheWay = {};
    loseAnswer([] {});
    const auto knows = [] {
        return cache::Active().openedAt() && cache::Adventure().bossId && !cache::Dig().getData().islandList.empty() &&
               !cache::WuQi().getData().artifactList.empty() && !cache::Title().getTitles().empty() &&
               !cache::Player().getGongGao().empty() && !cache::Pack().lineUp().empty();
    };
    waitUntil(knows, "all of it");
}

TEST_F(WaysOn, TheLoginScreenSaysWhatLedThere) {
    // An empty scene stands in for the fight. The maker it replaces is kept and registered again
    // at the end.
    const SceneMaker fight = registerScene(scene::FIGHT, [] { return std::make_shared<BaseScene>(); });
    for (const bool fights : {false, true}) {
        enterGame();
        if (fights) mgr::SceneMgr().LoadingScene(scene::FIGHT);
        server.pushToAll(ErrorPush{}, status::loggedOut);
        waitUntil([] { return !mgr::NetMgr().isConnect(); }, "the end of the line");
        // In the second round the line ends during a fight. The town is asked for, but the login
        // screen must come.
        if (fights) mgr::SceneMgr().LoadingScene(scene::MAIN);
        waitForScene(scene::LOGIN);
        waitFor("LableAccount");
        EXPECT_TRUE(sees(uiText("NET_MGR_DESC7")));
    }
    registerScene(scene::FIGHT, fight);
}

TEST_F(WaysOn, AQuestionThatMustBeAnsweredOutlivesAnother) {
    for (const bool large : {false, true}) {
        // 10241 is one more than 10 times 1024, so the question names 11, rounded up. The other
        // round gets a page that is no JSON.
        server.web.instead["/update/win32/version.txt"] =
            large ? R"({"pkg_version": 2, "last_version": 1, "pkgtotal": 10241})" : "<html>";
        start();
        const std::string question = large ? uiText("DEC_ERR_26", {11}) : uiText("UPDATE_DEC2");
        waitFor(question);
        // Going back lays a second question over the first. Cancelling may take away only the
        // upper one.
        engine().onBack();
        waitFor(uiText("SYS_DEC10"));  // leave the game?
        run(0.5);
        tapOn(uiText("CANCEL"));
        run(0.5);
        EXPECT_FALSE(sees(uiText("SYS_DEC10")));
        EXPECT_TRUE(sees(question));
    }
}

}  // namespace
