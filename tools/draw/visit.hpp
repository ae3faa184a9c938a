/*
 * Runs a game client and its server together in one process and leads the client through login
 * into the town. The constructor returns only when the town is reached. From then on time passes
 * only through step, which moves the engine and then polls the server, and the waiting methods are
 * built on it. Lines that the client prints are listened to all the while, and checkErrors turns
 * an error among them into a failure.
 */
#pragma once
// A client in the town, with a game server of its own, as a player sees it who has just come, or who has lived there
// for a long time.
#include <unistd.h>

#include <thread>

#include "game/manager/app.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/login_proxy.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/login.hpp"
#include "game/screens/main.hpp"
#include "game/screens/welcome.hpp"
#include "game/sdk/sdk.hpp"
#include "platform/window.hpp"
#include "server/server.hpp"

class Visit {
public:
    Visit(bool seasoned, Size screen = Engine::design)
        : seasoned_(seasoned), engine_({.screen = seenOn(screen), .writable = home_.path}) {
        enter();
    }

    void enter() {
        // The settings must point to the own server before the login below reads them.
        Settings& settings = vars();
        settings.server_list_url = server_.web.address() + "/serverlist";
        settings.server_list_url_name.clear();
        settings.update_url.clear();
        settings.fight_newer_state = false;
        settings.debug_accountId = seasoned_ ? seasonedAccount : "draw";
        settings.debug_ip = "127.0.0.1";
        settings.debug_port = server_.port();
        mgr::sdk()._login();
        // A newcomer has to create a role first. On a second entry the server already knows it,
        // and the way leads straight to the town.
        if (!seasoned_ && !server_.hasRole("draw", settings.server_id)) {
            arrive(scene::ROLE);
            proxy::Login().reqCreateRole({.career = 1, .roleSex = 1, .roleName = "提灯人"});
        }
        arrive(scene::MAIN);
        mgr::Guide().killGuide();
        // Gives the windows that greet a newcomer time to open, so that they can be closed.
        play(2);
        mgr::ViewMgr().closeOpen({view::HONORVIEWTIP, view::ACT_FIRST_CHANGE});  // for who is new
    }

    // From wherever a touch has led: a battle, or the first window.
    void comeBack() {
        if (mgr::SceneMgr().checkCurScene() == scene::FIGHT) mgr::SceneMgr().LoadingScene(scene::MAIN);
        if (mgr::SceneMgr().checkCurScene() == scene::MAIN) return;
        playUntil([] { return mgr::ViewMgr().isOpen(view::LOGIN); });
        enter();
    }

    void step() {
        engine_.step();
        server_.poll();
    }
    void play(double seconds) {
        // The end is worked out once, when the lambda is made; only the clock is read anew at each
        // frame.
        playUntil([&, end = engine_.realTime().now() + seconds] { return engine_.realTime().now() > end; });
    }
    void goHome(const ViewName& from) {
        // The town's own views stay open, as they are what one comes home to.
        if (from.key != view::MAIN_TOP_LAYER.key && from.key != view::MAIN.key) mgr::ViewMgr().closeOpen({from});
        mgr::ViewMgr().closeOpen({view::DIALOG_VIEW});  // a story that it began
        mgr::SceneMgr().getMainScene()->changePageView(1);
        play(0.2);
    }

protected:
    // The count is not set back, so a visit that met an error fails at each later check too.
    void checkErrors(std::string_view screen) const {
        if (errors_ > 0) fail(screen, " failed: ", lastError_);
    }

private:
    // A folder that is gone when the player is.
    struct Home {
        // The process number keeps two runs at the same time out of each other's folder.
        std::filesystem::path path = std::filesystem::temp_directory_path() / text("draw-", ::getpid());
        ~Home() {
            std::error_code ignored;
            std::filesystem::remove_all(path, ignored);
        }
    };

    template <class Condition>
    void playUntil(Condition reached) {
        for (int frames = 0; !reached(); ++frames) {
            // Each frame sleeps at least 200 microseconds, so this gives up after 4 seconds or
            // more, rather than waiting forever.
            if (frames == 20000) fail("the way into the game does not lead on");
            step();
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
    }
    void arrive(const char* scene) {
        playUntil([&] { return mgr::SceneMgr().checkCurScene() == scene; });
    }
    void hear(std::string_view line) {
        if (!line.starts_with("-----") || line.find('\n') == line.npos) return;
        // The first error is kept, since later ones often just follow from it.
        if (++errors_ == 1) lastError_ = line;
    }

    bool seasoned_;
    int errors_{};
    std::string lastError_;
    // The order of these members matters: hear writes to the two above, so they must exist before
    // the tap, and the engine needs the path of home_. They go in reverse, so the folder is
    // removed only after app, server and engine are gone.
    ConsoleTap quiet_{[this](std::string_view line) { hear(line); }};
    Home home_;
    Engine engine_;
    GameServer server_;
    App app_;
};
