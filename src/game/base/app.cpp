/*
 * Holds the one running client and replaces it on a restart while the process goes on. The
 * constructor ties itself to the engine and builds the client; `run` then enters the first scene,
 * or on ios first asks a server for the review state. That state is kept outside the client too,
 * so that `build` can hand it to the next one.
 */
#include "game/base/app.hpp"

#include "game/base/events.hpp"

#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"

namespace {

App* currentApp = nullptr;
constexpr double verStateRetry = 4;

}  // namespace

App::App() : store(engine().files().writable() / "store.json") {
    if (currentApp) fail("the client runs already");
    currentApp = this;
    engine().onForeground = [this] { enterForeground(); };
    build();
}

App::~App() {
    engine().onForeground = {};
    client_.reset();
    currentApp = nullptr;
}

App& App::current() {
    if (!currentApp) fail("the client does not run");
    return *currentApp;
}

void App::build() {
    Settings settings = loadSettings();
    settings.g_ios_state = nous.iosState;
    client_ = std::make_unique<Client>(std::move(settings));
}

void App::restart() {
    armatures.unloadAll();
    // The old client must be gone before `build`: the constructor of Client fails while another
    // exists.
    client_.reset();
    engine().pictures().forgetAll();
    engine().layouts().forgetAll();
    build();
}

void App::run() {
    GameHelper::setWakeLock(1);
    if (const auto params = parseJson(sdkHelper.getSdkParams(), "getSdkParams"); (*params)["bitCode"].text() == "64")
        nous.bitCode = 64;
    print("设备支持位数：", nous.bitCode);
    if (vars().platform == "ios") initVerState();
    else mgr::SceneMgr().joinPreScene();
}

// Asks whether this version is in store review. No scene runs before the answer.
void App::initVerState() {
    const std::string host = vars().version_status_url;
    if (host.empty()) return mgr::SceneMgr().LoginSceneWithUpdateCheck();
    const std::string address =
        text(host, "/getCurrentVersion/getVersionStatus?v=", percentEncode(GameHelper::getProjVersion()));
    verState_ = HttpRequest(address, [this](const HttpAnswer& answer) {
        if (!answer.ok()) {
            // Without an answer it asks again and again, and no scene begins until one comes.
            retry_ = engine().realTime().after(verStateRetry, [this] { initVerState(); });
            return;
        }
        const auto state = parseJson(answer.text, "getVersionStatus");
        // Turned round: the number 1 becomes 0, which inReview() looks for. Anything else, even an
        // unreadable answer, becomes 1.
        nous.iosState = state && state->isNumber() && state->integer() == 1 ? 0 : 1;
        vars().g_ios_state = nous.iosState;
        mgr::SceneMgr().LoginSceneWithUpdateCheck();
    });
}

void App::enterForeground() { announce(CameToForeground{}); }
