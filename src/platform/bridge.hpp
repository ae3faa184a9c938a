#pragma once
// The phone's native part: account, payment, system services. On the desktop this stand-in answers in its place. When
// it is told a phone platform, it plays that platform's login and payment, too.
#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "platform/timers.hpp"

struct PhonePlatform {
    std::string platformStr{"win32"};  // the desktop; "ios" and any other name: a phone
    std::string channel, tpid, deviceId, openId, bitCode;
    std::int32_t areaId{1};
    std::string account, nick_name, flag;  // what its login gives; the flag is the login token
};

class GameSdkHelper {
public:
    using Delegate = std::function<void(int code, const std::string& text)>;

    explicit GameSdkHelper(PhonePlatform platform = {});

    std::string getSdkParams() const;  // JSON
    void setDelegate(Delegate delegate) { delegate_ = std::move(delegate); }
    std::string getResult(int code) const;  // the text of the last one
    void login();
    void setPay(const std::string& order);  // JSON
    void extFunc(int call, const std::string& text);

    // Reports a result shortly after, as the platform would. Results keep their order.
    void report(int code, std::string text = "");

private:
    bool isPhone() const { return platform_.platformStr != "win32"; }
    std::string loginResult() const;

    PhonePlatform platform_;
    Delegate delegate_;
    std::map<int, std::string> results_;
    std::vector<Timer> coming_;
};

struct GameHelper {
    static std::string getProjVersion() { return "1.0.1"; }
    static void setWakeLock(int on);                  // 1 keeps the screen awake
    static void openURL(const std::string& address);  // in the browser; a web page and nothing else
};
