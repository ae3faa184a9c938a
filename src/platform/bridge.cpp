/*
 * Answers the calls of a game to its phone SDK from the fields of `platform_`. Answers go through
 * `report`, which after a short delay stores the text under its code for `getResult` and tells the
 * delegate. `GameHelper` passes its calls on to SDL and leaves the system alone when there is no
 * video.
 */
#include "platform/bridge.hpp"

#include <SDL.h>

#include "platform/engine.hpp"

namespace {

enum Call { switchAccount = 17, gameLogin = 18, backKey = 1001 };
enum Result {
    initialised = 2,
    loggedIn = 6,
    loggedOut = 10,
    asksToQuit = 16,
    paid = 402,
    area = 404,
    noRecharge = 405,
    areaOnIos = 410
};

// Answers come after the call has returned, so a caller is not told in the middle of its own call.
constexpr double answerTime = 0.1;

}  // namespace

// Thanks to the delay, a delegate set right after construction still hears of this.
GameSdkHelper::GameSdkHelper(PhonePlatform platform) : platform_(std::move(platform)) { report(initialised); }

std::string GameSdkHelper::getSdkParams() const {
    return writeJson(Value::Map{{"platformStr", platform_.platformStr},
                                {"channel", platform_.channel},
                                {"tpid", platform_.tpid},
                                {"deviceId", platform_.deviceId},
                                {"openId", platform_.openId},
                                {"bitCode", platform_.bitCode}});
}

// Gives the latest text of a code; it is empty before the first answer has arrived, too.
std::string GameSdkHelper::getResult(int code) const {
    const auto found = results_.find(code);
    return found != results_.end() ? found->second : "";
}

void GameSdkHelper::login() {
    // The same two values in two forms: a query string for "ios", JSON for other phones. Elsewhere
    // there is no answer.
    if (platform_.platformStr == "ios")
        report(areaOnIos, text("areaId=", platform_.areaId, "&openId=", platform_.openId));
    else if (isPhone()) report(area, writeJson(Value::Map{{"areaId", platform_.areaId}, {"openId", platform_.openId}}));
}

void GameSdkHelper::setPay(const std::string& order) {
    const auto paying = parseJson(order, "pay order");
    // {"money": "6", "productName": "gems"} is answered with "6,gems". An order that cannot be
    // read gets `noRecharge`, as does one made off a phone.
    if (isPhone() && paying) report(paid, (*paying)["money"].text() + "," + (*paying)["productName"].text());
    else report(noRecharge);
}

void GameSdkHelper::extFunc(int call, const std::string&) {
    // Off a phone this call stays without an answer; the two below are answered everywhere.
    if (call == gameLogin && isPhone()) report(loggedIn, loginResult());
    if (call == switchAccount) report(loggedOut);
    if (call == backKey) report(asksToQuit);
}

std::string GameSdkHelper::loginResult() const {
    return writeJson(Value::Map{{"account", platform_.account},
                                {"nick_name", platform_.nick_name},
                                {"flag", platform_.flag},
                                {"time", static_cast<std::int64_t>(engine().wallTime())},
                                {"channel", platform_.channel}});
}

void GameSdkHelper::report(int code, std::string text) {
    // Timers that are done are dropped here, so the list does not grow with each answer. Several
    // may be on their way at once.
    std::erase_if(coming_, [](const Timer& timer) { return !timer.running(); });
    coming_.emplace_back(engine().realTime().after(answerTime, [this, code, text = std::move(text)] {
        // Stored before the delegate is told, so `getResult` already finds it from in there.
        results_[code] = text;
        const Delegate told = delegate_;  // it may be replaced meanwhile
        if (told) told(code, text);
    }));
}

void GameHelper::setWakeLock(int on) {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
    if (on) SDL_DisableScreenSaver();
    else SDL_EnableScreenSaver();
}

void GameHelper::openURL(const std::string& address) {
    // Other kinds of address, such as those of local files, are printed but not opened.
    const bool isPage = address.starts_with("http://") || address.starts_with("https://");
    print(isPage ? "the browser opens " : "not the address of a page: ", address);
    if (isPage && SDL_WasInit(SDL_INIT_VIDEO)) SDL_OpenURL(address.c_str());
}
