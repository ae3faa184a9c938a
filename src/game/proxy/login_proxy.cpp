/*
 * Leads an account login on to the running main scene. The account reply opens the role creation
 * scene when there is no role, or starts the role login; that reply fills the player and fortune
 * caches before the main scene loads, and the first entry there announces FirstEntry. Two flags
 * steer this: entering_ marks a role login still waiting for its answer, so that a reconnect
 * repeats it, and firstShow_ limits FirstEntry to one announcement per role login. A role being
 * created is also kept in the user defaults, so it survives a lost answer.
 */
#include "game/proxy/login_proxy.hpp"

#include "game/base/debug.hpp"
#include "game/base/events.hpp"
#include "game/base/player_events.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/main_events.hpp"
#include "game/common/status_codes.hpp"
#include "game/common/tips.hpp"
#include "game/manager/app.hpp"
#include "game/manager/game_clock.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/utils/user_default.hpp"
#include "message/pack.hpp"
#include "message/status.hpp"
#include "platform/engine.hpp"

FEATURE(proxy, Login, LoginProxy)

namespace {

constexpr int reportToPlatform = 111111;

// What is wrong with a role's name, or an empty text.
std::string nameProblem(int status) {
    // Other statuses give an empty text, and the caller decides what that means: a refused
    // creation falls back to a general failure tip, while a refused name check only writes to the
    // log.
    switch (status) {
        case status::nameTaken: return uiText("LOGIN_ACCCOUNT_EXIT");
        case status::nameBlank:
        case status::nameNotProper: return uiText("LOGIN_ACCCOUNT_EXIT_NO");
        case status::nameTooLong: return uiText("ROLE_DEC_11");
        case status::noRole: return uiText("LOGIN_ACCCOUNT_EXIT_ROLE");
        default: return "";
    }
}

// Called once the server has settled a creation either way. A role left stored here would make the
// next successful account login announce it again.
void creationIsOver() { MyUserDefault::setStringForKey(user_default_keys::NEW_ROLE, ""); }

}  // namespace

LoginProxy::LoginProxy() {
    // onCreated() reads this flag: when it is false, a new role skips the newer fight and logs in
    // directly.
    if (inReview()) vars().fight_newer_state = false;
    add(&LoginProxy::onCreated, &LoginProxy::onCreationRefused);
    add(&LoginProxy::onNameFree, &LoginProxy::onNameRefused);
    add(&LoginProxy::onError, &LoginProxy::onErrorRefused);
    add(&LoginProxy::onAccount, &LoginProxy::onAccountRefused);
    add(&LoginProxy::onRole, &LoginProxy::onRoleRefused);
    add<PackReply>(ignored);
    add(&LoginProxy::onNotice, ignored);
    add(&LoginProxy::onNoticePush, ignored);
    hear<LoginWanted>([this](const auto& wanted) { reqLogin(wanted.account); });
    // Picks up the entry that onCreated() leaves open when it announces EnterNewerFight instead of
    // logging the role in.
    hear<NewerFightOver>([this](const auto&) { resLoginRole(); });
    askWith<FirstEntry>([this] { send101103(); });
    hear<MainSceneEntered>([this](const auto&) { firstEntry(); });
    hear<Reconnected>([this](const auto&) { resume(); });
    hear<ReconnectReply>([this](const auto&) { catchUp(); });
}

// Who has no role yet logs in anew; who was about to enter goes on with it.
void LoginProxy::resume() {
    const std::string& sign = cache::Player().getLoginSign();
    if (sign.empty()) return request(account_);
    send(ReconnectAsk{Secret(sign)});
    // entering_ still set means that the role reply never arrived, so the role login is asked for
    // once more, after the sign has gone out.
    if (entering_) resLoginRole();
}

void LoginProxy::catchUp() {
    // A role login under way brings the role itself, and onRole() then asks for the pack and the
    // materials, so asking here would only double the work.
    if (entering_) return;
    send(RoleInfoAsk{});
    send(PackAsk{});
    send(MaterialAsk{1});
    announce(NewsMissed{});
}

// --- the account ---

void LoginProxy::reqLogin(const AccountLoginAsk& account) {
    // Stored before the connection is checked, because resume() and a refused creation send this
    // copy later. Clearing entering_ keeps a reconnect from repeating the role login of an earlier
    // attempt.
    account_ = account;
    entering_ = false;
    if (!mgr::NetMgr().isConnect()) return mgr::NetMgr().quickConnect();  // once connected, the login begins again
    request(account);
}

bool LoginProxy::otherVersion(const AccountLoginReply& reply) const {
    // A versionId of 0 passes as no statement at all. With g_msg_version at 7, replies carrying 7
    // or 0 go on and one carrying 8 is refused; with on_msg_version off, every reply goes on.
    return vars().on_msg_version && reply.versionId != 0 && reply.versionId != vars().g_msg_version;
}

void LoginProxy::refuseVersion() {
    app().sdkHelper.extFunc(reportToPlatform, "on_msg_version");
    mgr::NetMgr().errorMsg(0, true);
}

void LoginProxy::onAccount(const AccountLoginReply& reply) {
    // Checked before setInfo(), so a reply of another version leaves the player cache as it was.
    if (otherVersion(reply)) return refuseVersion();
    cache::Player().setInfo(reply);
    // The account has a role, yet the stored creation was never cleared: its answer got lost.
    if (const auto role = parseJson(MyUserDefault::getStringForKey(user_default_keys::NEW_ROLE)))
        tellOfLostAnswer(fromValue<CreateRoleAsk>(*role), reply);
    else resLoginRole();
}

void LoginProxy::onAccountRefused(int status, const AccountLoginReply& reply) {
    if (otherVersion(reply)) return refuseVersion();
    switch (status) {
        // The server knows of no role, so a stored creation did not succeed. It must go before the
        // next login could take it for a finished one.
        case status::noRole: creationIsOver(); return mgr::SceneMgr().LoadingScene(scene::ROLE);
        case status::nameTaken: return G_TipsOfstr(uiText("LOGIN_ACCCOUNT_EXIT"));
        case status::accountBarred: return G_TipsError(status);
        default:
            app().sdkHelper.extFunc(reportToPlatform, "游戏(返回");
            mgr::NetMgr().errorMsg(status);
            debugprint("请求登录游戏(返回) 失败");
    }
}

// --- a new role ---

void LoginProxy::reqCreateRole(const CreateRoleAsk& role) {
    printt(role);
    // Stored before the request goes out, so that it is there if the line drops between sending
    // and answer.
    MyUserDefault::setStringForKey(user_default_keys::NEW_ROLE, writeJson(toValue(role)));
    request(role);
}

// It was made, and only the answer went with the line, or with the client: everybody hears of it now.
void LoginProxy::tellOfLostAnswer(const CreateRoleAsk& role, const AccountLoginReply& found) {
    // The rebuilt reply carries only the sign, the role id and the present time, so name and sex
    // come from the stored request. They have to be set before onCreated(), which reports the
    // cached name to the account service.
    cache::Player().setPlayerName(role.roleName);
    cache::Player().setRoleSex(role.roleSex);
    const CreateRoleReply lost{found.loginSign, found.roleIdStr, static_cast<std::int64_t>(engine().wallTime())};
    onCreated(lost);
    announce(lost);
}

void LoginProxy::onCreated(const CreateRoleReply& reply) {
    creationIsOver();
    cache::Player().setCreated(reply);
    send_xml_http();
    if (vars().fight_newer_state) announce(EnterNewerFight{});
    else resLoginRole();
}

void LoginProxy::onCreationRefused(int status) {
    // Has to come before the account login at the end of this method: its reply would otherwise
    // find the stored role and treat it as newly created.
    creationIsOver();
    if (status == status::signLost) return mgr::NetMgr().errorMsg(status);  // only the login screen leads on
    const std::string problem = nameProblem(status);
    G_TipsOfstr(problem.empty() ? uiText("LOGIN_ACCCOUNT_FAIL") : problem);
    if (status == status::noRole) request(account_);  // the reply to an earlier try was lost: he goes on with it
}

void LoginProxy::sendcheckName(const std::string& name) { request(CheckNameAsk{name}); }

void LoginProxy::onNameRefused(int status) {
    const std::string problem = nameProblem(status);
    if (problem.empty()) debugprint("失败检测");
    else G_TipsOfstr(problem);
}

void LoginProxy::sendChangeCarrer(std::int32_t career) { send(CareerAsk{career}); }

// The account service learns of each new role. Nobody waits for its answer.
void LoginProxy::send_xml_http() {
    const Settings& settings = vars();
    if (settings.server_list_url_name.empty()) return;
    // The sign is computed over this exact text, already percent-encoded. Changing the order or
    // the encoding of the parameters changes the sign too.
    const std::string query =
        text("account_id=", percentEncode(settings.debug_accountId), "&server_id=", settings.server_id,
             "&role_name=", percentEncode(cache::Player().getName()), "&channel_id=", settings.channel_id);
    // Hashed twice: the hex digest of the query gets the salt appended, and that text is hashed
    // again. The sign itself is added to the address afterwards and is not covered.
    const std::string sign = md5Hex(md5Hex(query) + settings.account_record_salt);
    accountRecord_ = HttpRequest(text(settings.server_list_url_name, "&", query, "&sign=", sign), {});
}

// --- the role ---

void LoginProxy::resLoginRole() {
    entering_ = true;
    request(RoleLoginAsk{});
}

void LoginProxy::onRole(const RoleLoginReply& reply) {
    entering_ = false;
    cache::Player().setRoleInfo(reply.roleInfo);
    cache::Fortune().setFortuneInfo(reply.money);
    cache::Player().openFuncData(reply.roleInfo.roleLevel);
    mgr::Guide().initGuideId(reply.guideId);
    cache::Fortune().setGonggao(reply.notices);
    mgr::NetMgr().unasked([&] {  // some of it is still locked
        request(PackAsk{});
        send(MaterialAsk{1});
        announce(RoleEntering{reply});
    });
    // Set before the scene is loaded, so that MainSceneEntered finds it.
    firstShow_ = true;
    mgr::SceneMgr().LoadingScene(scene::MAIN);
    mgr::Clock().start();
}

// Only the login screen leads on from here.
void LoginProxy::onRoleRefused(int status) {
    debugprint("请求玩家角色失败");
    entering_ = false;
    // On the login screen a tip is enough. Elsewhere the reason is put into whyAtLogin before the
    // logout is announced; a status that is unknown or has no text gets NET_MGR_DESC7.
    if (mgr::SceneMgr().checkCurScene() == scene::LOGIN) return G_TipsError(status);
    const auto known = statusCode(status);
    app().nous.whyAtLogin = uiText(known && !known->text.empty() ? known->text : "NET_MGR_DESC7");
    mgr::NetMgr().close_NotTips();
    announce(LogoutWanted{});
}

void LoginProxy::firstEntry() {
    // Reads the flag and clears it in one step, so coming back to the main scene later announces
    // nothing until another role login sets it.
    if (!std::exchange(firstShow_, false)) return;
    mgr::NetMgr().unasked([] { announce(FirstEntry{}); });
}

// --- notices ---

void LoginProxy::onNotice(const NoticeReply& reply) { cache::Player().keepGongGao(reply.noticeStr); }
void LoginProxy::onNoticePush(const NoticePush& push) { cache::Player().keepGongGao(push.noticeStr); }

void LoginProxy::onError(const ErrorPush& push) {
    if (push.errorId == status::accountClosed || push.errorId == status::addressClosed)
        mgr::NetMgr().errorMsg(push.errorId);
    else G_TipsError(push.errorId);
}
void LoginProxy::onErrorRefused(int status) { mgr::NetMgr().errorMsg(status); }
