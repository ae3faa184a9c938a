#pragma once
// The phone's account, payment and system services, as the rest of the client calls them. The bridge answers with
// numbered results, which become events here.
#include <cstdint>
#include <string>
#include <vector>

#include "game/base/client.hpp"
#include "message/login.hpp"
#include "platform/timers.hpp"

struct Goods {
    std::string name, desc;
    std::int32_t price{};  // in yuan
};

void readPlatform(Settings& settings);  // what the phone says of itself

struct AreaReported {};     // the platform knows the player: the server list can be asked for
struct AccountReported {};  // and now his account, too
struct PaymentMade {        // the recharge tier of this price was bought
    std::int64_t yuan{};
};

class Sdk : public Feature {
public:
    Sdk();

    void login();                  // opens the platform's own login
    void loginGame();              // asks it for the account; the game login then follows by itself
    void _login();                 // to the chosen server, connecting first where that is needed
    void logout();                 // back to the login screen
    void pay(const Goods& goods);  // on the desktop a test purchase, which says that it is one

    enum class PlayerData { enteredGame = 3001, roleCreated = 3002, newLevel = 3003 };
    void extendInfoSubmit(PlayerData type);

    void onSwitchAccount();
    void onBack();  // the phone's back key; the client itself closes nothing
    void share();
    void thumb();
    void userCenter();
    void setWakeLock(bool on);

    void onResult(int code, const std::string& text);  // of the bridge

private:
    void submit(PlayerData type, std::int64_t createTime, Value::Map record);
    void onCreated(const CreateRoleReply& reply);
    void onAccount(const std::string& json);
    void onArea(const std::string& json);
    void onAreaQuery(const std::string& query);
    void onLoggedOut();
    void onPaid(const std::string& fields);
    static void askToQuit();

    Timer paying_;
};

namespace mgr {
Sdk& sdk();
}
