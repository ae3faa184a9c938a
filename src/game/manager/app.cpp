/*
 * Runs the process around a replaceable client. The constructor connects the engine's and the
 * SDK's callbacks and builds the first client; run() then leads to the first scene, on iOS only
 * after the review state is known. restart() swaps the client, while `nous` and the update key
 * carry over into the next one.
 */
#include "game/manager/app.hpp"

#include "game/base/events.hpp"

#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/sdk/sdk.hpp"
#include "game/utils/updates.hpp"

namespace {

App* currentApp = nullptr;
constexpr double verStateRetry = 4;

PhonePlatform phonePlatform(const Settings& settings) {
    const PhoneSettings& phone = settings.phone;
    return {settings.platform, phone.channel, phone.tpid,    phone.deviceId,  phone.openId,
            phone.bitCode,     phone.areaId,  phone.account, phone.nick_name, phone.flag};
}

}  // namespace

App::App()
    : store(engine().files().writable() / "store.json"),
      sdkHelper(phonePlatform(loadSettings())),
      updateKey_(loadSettings().update_public_key) {  // before any update has a say
    if (currentApp) fail("the client runs already");
    // Set before the rest, so that app() answers from here on.
    currentApp = this;
    useUpdates();
    engine().layouts().texts = [](std::string_view key) { return uiText(key); };
    engine().onForeground = [this] { enterForeground(); };
    engine().onBack = [] { mgr::sdk().onBack(); };
    sdkHelper.setDelegate([](int code, const std::string& text) { mgr::sdk().onResult(code, text); });
    build();
}

App::~App() {
    // onForeground holds `this`, so both go before the members do.
    engine().onForeground = engine().onBack = {};
    // Destroyed while current() still answers.
    client_.reset();
    currentApp = nullptr;
}

App& App::current() {
    if (!currentApp) fail("the client does not run");
    return *currentApp;
}

void App::build() {
    // Settings are read anew for each client, but the update key stays the one read at the start,
    // whatever an update has put into them.
    Settings settings = loadSettings();
    settings.g_ios_state = nous.iosState;
    settings.update_public_key = updateKey_;
    readPlatform(settings);
    client_ = std::make_unique<Client>(std::move(settings));
}

void App::restart() {
    // A delay of 0 leaves the caller's stack first: the call may come from the client that is
    // destroyed here. The caches are emptied after that client is gone and before build() reads
    // again.
    restart_ = engine().realTime().after(0, [this] {
        armatures.unloadAll();
        client_.reset();
        engine().files().forgetAll();
        engine().pictures().forgetAll();
        engine().layouts().forgetAll();
        build();
        mgr::SceneMgr().updateEnterScene();
    });
}

void App::run() {
    GameHelper::setWakeLock(1);
    const Value params = parseJson(sdkHelper.getSdkParams(), "getSdkParams").value_or(Value());
    // Anything but "64", unreadable parameters included, leaves the value as it was.
    if (params["bitCode"].text() == "64") nous.bitCode = 64;
    print("设备支持位数：", nous.bitCode);
    if (vars().platform == "ios") initVerState();
    else mgr::SceneMgr().joinPreScene();
}

// Asks whether this version is in store review. No scene runs before the answer.
void App::initVerState() {
    const std::string host = vars().version_status_url;
    // Without a host nothing is asked, and iosState keeps its value.
    if (host.empty()) return mgr::SceneMgr().LoginSceneWithUpdateCheck();
    const std::string address =
        text(host, "/getCurrentVersion/getVersionStatus?v=", percentEncode(GameHelper::getProjVersion()));
    verState_ = HttpRequest(address, [this](const HttpAnswer& answer) {
        if (!answer.ok()) {
            // Asks again 4 seconds later, as often as it takes: until an answer is ok, the login
            // scene does not come.
            retry_ = engine().realTime().after(verStateRetry, [this] { initVerState(); });
            return;
        }
        const auto state = parseJson(answer.text, "getVersionStatus");
        // The number 1 gives 0, store review; any other answer, an unreadable one too, gives 1.
        nous.iosState = state && state->isNumber() && state->integer() == 1 ? 0 : 1;
        // The running client took its settings before the answer came, so it is told here; later
        // ones get it in build().
        vars().g_ios_state = nous.iosState;
        mgr::SceneMgr().LoginSceneWithUpdateCheck();
    });
}

void App::enterForeground() { announce(CameToForeground{}); }
