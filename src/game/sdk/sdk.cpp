/*
 * Carries calls and numbered results between the client and the bridge to the phone's platform.
 * Results come in through onResult(), which stores what they tell in the settings or in
 * `app().nous` and then announces an event or calls the next step. The way into the game runs from
 * an account result over onAccount() and _login() to a login request built from those settings.
 * Orders and player data share the record of whoPlays(). Without a phone platform, pay() offers
 * the test till instead, whose results have the same numbers.
 */
#include "game/sdk/sdk.hpp"

#include "game/base/events.hpp"
#include "game/base/player_events.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/intro.hpp"
#include "game/common/loading.hpp"
#include "game/common/main_events.hpp"
#include "game/common/system.hpp"
#include "game/common/tips.hpp"
#include "game/conf/waresid_conf.hpp"
#include "game/manager/app.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/sdk/test_till.hpp"

FEATURE(mgr, sdk, Sdk)

namespace {

// Numbers that go out, as the first argument of extFunc(). They are a separate set from `Result`,
// which comes in.
enum ExtensionCall {
    playerData = 11,
    switchAccount = 17,
    gameLogin = 18,
    backKey = 1001,
    thumbUp = 1002,
    shareGame = 1003,
    openUserCenter = 1004,
};

// Numbers that come in through onResult(). `area` and `areaOnIos` tell the same thing in different
// forms: the first as JSON, the second as a query string. The test till reports with the numbers
// of `paid` and `noRecharge`, so these must stay equal to its own.
enum Result {
    account = 6,
    loggedOut = 10,
    pausing = 12,
    paused = 13,
    resuming = 14,
    resumed = 15,
    wantsToQuit = 16,
    soundState = 19,
    paid = 402,
    area = 404,
    noRecharge = 405,
    areaOnIos = 410,
    quits = 999,
    introWanted = 1005,
};

// Text that cannot be parsed gives an empty Value, so phoneParams() finds no platform in it and
// the client behaves as on the desktop.
Value params() { return parseJson(app().sdkHelper.getSdkParams(), "getSdkParams").value_or(Value()); }

// Nothing on the desktop.
std::optional<Value> phoneParams() {
    Value read = params();
    const std::string platform = read["platformStr"].text();
    return platform.empty() || platform == "win32" ? std::nullopt : std::optional(std::move(read));
}

// Later sources win: first the settings, then what the phone says, last the `_bt` settings, where
// 0 means not set. With channel_id 5, a tpid of 8 and channel_bt 0 the request carries channel 8;
// with channel_bt 9 it carries 9.
AccountLoginAsk loginRequest() {
    const Settings& settings = vars();
    AccountLoginAsk ask{.accountId = settings.debug_accountId,
                        .accountName = settings.debug_accountName,
                        .channelId = settings.channel_id,
                        .serverId = settings.server_id,
                        .md5Flag = settings.flag,
                        .md5Time = settings.time,
                        .areaId = app().nous.areaId};
    if (const auto phone = phoneParams()) {
        // The login takes the channel from `tpid`, while readPlatform() and onAccount() fill
        // channel_id from `channel`. The two are separate keys, and pay() looks up its products by
        // the second.
        ask.channelId = static_cast<std::int32_t>((*phone)["tpid"].integer());
        ask.sId = (*phone)["deviceId"].text();
    }
    if (settings.account_bt != 0) ask.accountId = std::to_string(settings.account_bt);
    if (settings.channel_bt != 0) ask.channelId = settings.channel_bt;
    if (settings.server_bt != 0) ask.serverId = settings.server_bt;
    return ask;
}

// What both pay orders and player data tell.
Value::Map whoPlays() {
    const Settings& settings = vars();
    const PlayerCache& player = cache::Player();
    return {{"roleId", player.getRoleIdStr()},
            {"roleName", player.getName()},
            {"roleLevel", player.getLevel()},
            {"roleVip", player.getVip()},
            {"roleGuild", player.getGuildId().key()},
            {"roleLeftMoney", cache::Fortune().getMoneyByType(money::diamonds)},
            {"serverId", settings.server_id},
            {"serverIp", settings.debug_ip},
            {"serverPort", settings.debug_port},
            {"serverName", settings.debug_name},
            {"area_id", settings.area_id}};
}

}  // namespace

// On the desktop the settings keep the platform and channel they had.
void readPlatform(Settings& settings) {
    const auto phone = phoneParams();
    if (!phone) return;
    settings.platform = (*phone)["platformStr"].text();
    settings.channel_id = static_cast<std::int32_t>((*phone)["channel"].integer());
    print("channel ", settings.channel_id);
}

// Leaving, entering, a new level and a new role reach the platform through events, so the code
// that causes them need not know this class.
Sdk::Sdk() {
    hear<LogoutWanted>([this](const auto&) { logout(); });
    hear<FirstEntry>([this](const auto&) { extendInfoSubmit(PlayerData::enteredGame); });
    hear<LevelUp>([this](const auto&) { extendInfoSubmit(PlayerData::newLevel); });
    hear<CreateRoleReply>([this](const auto& reply) { onCreated(reply); });
}

// --- the way in and out ---

void Sdk::login() { app().sdkHelper.login(); }
void Sdk::loginGame() { app().sdkHelper.extFunc(gameLogin, "cplogin"); }

void Sdk::_login() {
    G_Loading();  // a server may take its time, or not be there
    // The request is built when the callback runs, not before, so it holds the settings of that
    // moment.
    mgr::NetMgr().quickConnect([] { announce(LoginWanted{loginRequest()}); });
}

// The account id is cleared in the callback of the scene change, not at once; until then the
// settings still hold the old one.
void Sdk::logout() {
    G_RestGame();
    mgr::SceneMgr().LoginSceneWithUpdateCheck([] { vars().debug_accountId.clear(); });
}

// --- what the platform is told ---

void Sdk::pay(const Goods& goods) {
    // The platform sells by product id, which depends on channel and price together. Without an id
    // for the pair no order is made, and the player only sees a tip.
    const std::string product = conf::Waresid().getWaresid(vars().channel_id, goods.price);
    if (product.empty()) {
        print("channel ", vars().channel_id, " sells nothing for ", goods.price, " yuan");
        return G_TipsOfstr(uiText("ROLE_GONGHUI_RACHE"));
    }
    Value::Map order = whoPlays();
    order["money"] = goods.price;
    order["productName"] = goods.name;
    order["productDesc"] = goods.desc;
    order["waresid"] = product;
    print("pay ", goods.price);
    if (phoneParams()) {
        constexpr double tillOpens = 2;
        // The timer does nothing when it ends; only running() matters. After a touch at 0 s
        // another at 1.5 s is dropped, and one at 2.5 s opens the till again.
        if (paying_.running()) return;  // the platform takes a moment to show its till, and a finger touches again
        paying_ = engine().realTime().after(tillOpens, [] {});
        return app().sdkHelper.setPay(writeJson(order));
    }
    showTips({.richtext = uiText("RECHARGE_TEST_ASK", {goods.price}),
              .sure = [order] { mgr::Till().take(order); },
              .cancels = true,
              .surestr = uiText("RECHARGE_TEST_PAY")});
}

void Sdk::extendInfoSubmit(PlayerData type) {
    // For a player already in the game the creation time comes from the player cache; onCreated()
    // takes it from the server's reply instead.
    submit(type, cache::Player().getProperty(property_index::ATT_40788), whoPlays());
}

void Sdk::onCreated(const CreateRoleReply& reply) {
    Value::Map role = whoPlays();
    // Level and VIP are both sent as 1 for a new role, whatever the player cache holds at that
    // moment.
    role["roleLevel"] = role["roleVip"] = 1;
    submit(PlayerData::roleCreated, reply.createTime, std::move(role));
}

// The kind of event travels inside the record as `type`, 3001 to 3003; the call to the bridge has
// the number `playerData` for all of them.
void Sdk::submit(PlayerData type, std::int64_t createTime, Value::Map record) {
    record["type"] = static_cast<int>(type);
    record["areaName"] = vars().areaName;
    record["createTime"] = createTime;
    print("player data ", static_cast<int>(type));
    app().sdkHelper.extFunc(playerData, writeJson(record));
}

void Sdk::onSwitchAccount() { app().sdkHelper.extFunc(switchAccount, "CODE_SWITCH_ACCOUNT"); }
void Sdk::onBack() { app().sdkHelper.extFunc(backKey, "{}"); }
void Sdk::share() { app().sdkHelper.extFunc(shareGame, "FACEBOOK_SHARE"); }
void Sdk::thumb() { app().sdkHelper.extFunc(thumbUp, "FACEBOOK_THUMB"); }
void Sdk::userCenter() { app().sdkHelper.extFunc(openUserCenter, "{}"); }
void Sdk::setWakeLock(bool on) { GameHelper::setWakeLock(on ? 1 : 0); }

// --- what the platform tells ---

void Sdk::onResult(int code, const std::string& text) {
    print("result ", code, " of the platform");  // its text can hold the login token
    switch (code) {
        case account: return onAccount(text);
        case loggedOut: return onLoggedOut();
        case pausing:
        // Both halves of the pair do the same, so it is enough if the platform sends one of them.
        // The same holds for resuming below.
        case paused: vars().ignore_heart = true; return;
        case resuming:
        // The flag is cleared first, then heard() tells the network manager of a sign of life, so
        // that the pause does not count as silence of the server.
        case resumed: vars().ignore_heart = false; return mgr::NetMgr().heard();
        case wantsToQuit: return askToQuit();
        // Only the texts "101" and "105" pass false; anything else, an empty text too, passes
        // true.
        case soundState: return mgr::Sound().sdkSound(text != "101" && text != "105");
        case paid: return onPaid(text);
        case area: return onArea(text);
        case noRecharge: return G_TipsOfstr(uiText("ROLE_GONGHUI_RACHE"));
        case areaOnIos: return onAreaQuery(text);
        case quits: return engine().quit();
        case introWanted:
            if (vars().platform == "ios") announce(IntroWanted{});
            return;
        default: return;
    }
}

void Sdk::onAccount(const std::string& json) {
    // An answer that is no JSON map changes nothing and starts no login.
    const auto told = parseJson(json, "the account");
    if (!told || !told->isMap()) return;
    Settings& settings = vars();
    settings.debug_accountName = (*told)["nick_name"].text();
    settings.debug_accountId = (*told)["account"].text();
    settings.flag = (*told)["flag"].text();
    settings.time = (*told)["time"].integer();
    settings.channel_id = static_cast<std::int32_t>((*told)["channel"].integer());
    // The settings must be filled before this and before _login(), since loginRequest() reads
    // account, flag and time from them.
    announce(AccountReported{});
    _login();
}

void Sdk::onLoggedOut() {
    // On the login screen there is no game to leave, so the platform's login simply opens again.
    // Elsewhere the connection is closed before logout() resets the game.
    if (mgr::SceneMgr().checkCurScene() == scene::LOGIN) return login();
    mgr::NetMgr().closeNoView();
    logout();
}

void Sdk::onArea(const std::string& json) {
    const auto told = parseJson(json, "the area");
    if (!told) return;
    app().nous.areaId = static_cast<int>((*told)["areaId"].integer());
    app().nous.openId = (*told)["openId"].text();
    // Announced last, so that listeners find the area and the open id already stored.
    announce(AreaReported{});
}

// "NAME=VALUE&NAME=VALUE": the second value is the open id.
void Sdk::onAreaQuery(const std::string& query) {
    if (vars().platform != "ios") return;
    const auto second = query.find('&');
    const auto value = second == query.npos ? query.npos : query.find('=', second);
    // For "areaId=3&openId=abc&x=1" `second` is 8 and `value` 15, so three characters from 16 on
    // are taken: "abc". With no further '&' the length becomes huge, and substr() stops at the end
    // of the text.
    const std::string openId = value == query.npos ? "" : query.substr(value + 1, query.find('&', value) - value - 1);
    // The area is 1 here whatever the first value says, and a missing or empty open id becomes
    // "0".
    app().nous.areaId = 1;
    app().nous.openId = openId.empty() ? "0" : openId;
    announce(AreaReported{});
}

void Sdk::onPaid(const std::string& fields) {
    // The fields begin with the price: "6,Gems" announces 6 yuan. Without a comma the whole text
    // is read as the number, and if it is none, nothing is announced.
    if (const auto yuan = parseInteger(fields.substr(0, fields.find(',')))) announce(PaymentMade{*yuan});
}

// The game ends only in the dialog's `sure` call; the platform's wish alone does not quit it.
void Sdk::askToQuit() {
    showTips({.richtext = uiText("SYS_DEC10"), .sure = [](bool) { engine().quit(); }, .cancels = true});
}
