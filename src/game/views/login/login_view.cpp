// Name, server, and the button that starts the game.
#include "game/cache/player_cache.hpp"
#include "game/common/loading.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/manager/app.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/login.hpp"
#include "game/sdk/sdk.hpp"
#include "game/utils/updates.hpp"
#include "game/utils/user_default.hpp"
#include "game/views/login/dusk.hpp"
#include "game/views/login/server_panel.hpp"

namespace {

// Runs the login screen: it loads the server list, keeps one server selected and logs in to it.
// Requests go out through xmlHttpRequest(), and their answers come back through onServers(), which
// updates the panel and the selection. A start pressed too early is remembered in starts_ and
// taken up again by that answer. On desktop the account is typed in and the list is asked for at
// once; on phones the loading starts with AreaReported.
class LoginView : public BaseView {
public:
    void init() override;

private:
    void initAccount();
    void initServers();
    void playStartGmae();
    void playLogo();

    void startLoadServerList();
    void xmlHttpRequest(int page = 0);
    void onServers();
    void setserverData();
    void setCurrData(const ServerEntry& server);
    void forgetServer();

    void StareGame();
    void logIn();
    void readPlayerSettings() const;
    bool onDesktop() const { return vars().platform == "win32"; }

    // The selected server is empty until a list or the player names one; last_login comes from the
    // stored settings and is replaced at each login.
    std::optional<ServerEntry> _select_data, last_login;
    std::optional<std::int32_t> chosen_;  // by hand, since this screen opened
    std::unique_ptr<ServerList> servers_;
    std::unique_ptr<ServerPanel> panel_;
    TextField* LableAccount{};
    Label* lab_version{};
    Timer retry_;
    bool starts_{};  // as soon as the servers are known
};

constexpr double retryInterval = 8;

// Run again whenever another server is selected and when the player's settings are read, because
// the switches may differ then.
void _initSoundMgr() {
    mgr::Sound().init();  // the switches belong to the player and his server
    mgr::Sound().playLoginMusic();
}

std::string versionLine() { return text(GameHelper::getProjVersion(), ".", pkgVersion(), ".", vars().g_msg_version); }

}  // namespace

VIEW(LOGIN, LoginView)

void LoginView::init() {
    showtype = view_show_type::UI;
    addSelfView();
    enliven(*find("sky"));
    lab_version = find<Label>("lab_version");
    lab_version->setText(versionLine());
    initAccount();
    initServers();
    find("start")->onTap([this] { StareGame(); });
    playStartGmae();
    hear<AreaReported>([this](const auto&) { startLoadServerList(); });
    hear<AccountReported>([this](const auto&) { readPlayerSettings(); });
    hear<CameToForeground>([this](const auto&) { xmlHttpRequest(); });
    // Must follow initAccount() and initServers(), since the request reads the account field and
    // uses servers_.
    if (onDesktop()) startLoadServerList();
    // The reason is taken out as it is shown, so the next visit to this screen doesn't repeat it.
    if (!app().nous.whyAtLogin.empty()) showTips({.richtext = std::exchange(app().nous.whyAtLogin, {})});
}

void LoginView::initAccount() {
    LableAccount = find<TextField>("LableAccount");
    find("account")->setVisible(onDesktop());
    if (!onDesktop()) return;
    vars().debug_accountId = MyUserDefault::getAcount(user_default_keys::GAME_LOGIN_USER_ACCOUNT_KEY);
    LableAccount->setText(vars().debug_accountId);
    LableAccount->onEvent([this](TextField::Event event) {
        // openId holds the account of the last request, so leaving the field unchanged asks for
        // nothing.
        if (event != TextField::Event::ended || LableAccount->text() == app().nous.openId) return;
        chosen_.reset();  // somebody else plays elsewhere
        xmlHttpRequest();
    });
}

// --- the entrance ---

void LoginView::playStartGmae() {
    showEffect(*find("start"), "404821");
    Node* mainPanel = find("mainPanel");
    // The place from the layout is read before the panel is moved below the edge, as it is where
    // the slide ends.
    const Point place = mainPanel->position();
    mainPanel->setPosition({place.x, -mainPanel->size().height});
    mainPanel->run(action::sequence(action::delay(0.2F), action::moveTo(0.3F, place, action::backOut)));
    playLogo();
}

void LoginView::playLogo() {
    constexpr float fall = 430;
    Armature* logo = showEffect(*find("sky"), "404819");
    logo->setPosition({size().width / 2, size().height});
    // The logo starts at the top edge and drops by 430: on a screen 1280 high it comes to rest at
    // 850.
    logo->run(action::sequence(action::delay(0.2F), action::moveBy(0.3F, {0, -fall}, action::backOut)));
}

// --- the server ---

void LoginView::initServers() {
    servers_ = std::make_unique<ServerList>([this] { onServers(); });
    panel_ = std::make_unique<ServerPanel>(*find("serverPanel"),
                                           ServerPanel::Choices{.page = [this](int page) { xmlHttpRequest(page); },
                                                                .server =
                                                                    [this](const auto& server) {
                                                                        // Set here alone, so setserverData() can tell the
                                                                        // player's own choice from a default one.
                                                                        chosen_ = server.server_id;
                                                                        setCurrData(server);
                                                                    }});
    find("server")->onTap([this] {
        servers_->retryIfFailed();
        panel_->open(true);
    });
    // Without a stored server, or with text that can't be parsed, last_login stays empty and
    // defaultChoice() does without it.
    if (const auto stored = MyUserDefault::getAcount(user_default_keys::LAST_LOGIN); !stored.empty())
        if (const auto entry = parseJson(stored, "the last server")) last_login = fromValue<ServerEntry>(*entry);
}

void LoginView::startLoadServerList() {
    find("server")->setVisible(true);
    lab_version->setText(text(app().nous.areaId, ".", versionLine()));
    xmlHttpRequest();
    // The timer asks again only after a failure; a list that has arrived is not reloaded by it.
    retry_ = every(retryInterval, [this] { servers_->retryIfFailed(); });
}

void LoginView::xmlHttpRequest(int page) {
    // Has to come before the request, whose address contains openId.
    if (onDesktop()) app().nous.openId = LableAccount->text();
    servers_->request(page);
}

void LoginView::onServers() {
    // Cleared before anything else, whatever the answer was, so that a later answer can't start
    // the game by itself.
    const bool starts = std::exchange(starts_, false);
    if (starts) G_LoadingEnd();
    setserverData();
    // The list is no longer being asked for, so StareGame() gets past its waiting branch this
    // time. After a failed answer an earlier selection still stands and is used.
    if (starts && _select_data) StareGame();
}

void LoginView::setserverData() {
    // Panel and selection stay as they were; the tip is the only effect.
    if (servers_->state() == ServerList::State::failed) return G_TipsOfstr(uiText("LOGIN_DEC2"));
    const auto& pages = servers_->pages();
    panel_->show(pages);
    if (!pages) return forgetServer();
    // The panel already has its new page by now. Without this return, leafing through the pages
    // would change the selected server behind it.
    if (panel_->isOpen() && _select_data) return;  // he is choosing
    // What he chose by hand stays, for as long as it can be there: only this page of the list is known.
    const ServerEntry* choice = chosen_ ? pages->find(*chosen_) : nullptr;
    // Say server 57 was chosen and is not in this answer: with 6 pages it may be on another one,
    // so the selection stays. With a single page it is gone, and the default takes over.
    if (chosen_ && !choice && pages->pageTotal > 1) return;
    if (!choice) choice = pages->defaultChoice(last_login);
    if (choice) setCurrData(*choice);
    else forgetServer();
}

void LoginView::setCurrData(const ServerEntry& server) {
    _select_data = server;
    vars().server_id = server.server_id;
    vars().area_id = server.area_id;
    vars().areaName = server.name;
    find<Label>("area")->setText(text(server.area_id, uiText("SYS_DEC5")));
    find<Label>("serverName")->setText(server.name);
    find<Image>("state")->setPicture(stateOf(server));
    // Comes after server_id is set, because the sound switches depend on the server.
    _initSoundMgr();
}

void LoginView::forgetServer() {
    _select_data.reset();
    find<Label>("area")->setText("");
    find<Label>("serverName")->setText("");
    find<Image>("state")->setPicture("");
}

// --- into the game ---

void LoginView::StareGame() {
    if (onDesktop() && LableAccount->text().empty()) return G_TipsOfstr("请输入新的名字");
    // Goes before the waiting branch: a ServerList counts as asking even before its first request,
    // so the loading sign could otherwise wait for a list that nobody asked for.
    if (!onDesktop() && !_select_data && app().nous.areaId == 0) return mgr::sdk().loginGame();
    if (servers_->state() == ServerList::State::asking) {  // the answer says where he plays
        starts_ = true;
        return G_Loading();
    }
    if (!_select_data) {
        G_TipsOfstr(uiText("LOGIN_NO_SERVER"));
        return xmlHttpRequest();
    }
    // A copy, so that the checks and the tip below speak of the same server even if the selection
    // changes.
    const ServerEntry server = *_select_data;
    const bool opened = server.open_time != 0 && static_cast<double>(server.open_time) < engine().wallTime();
    // The opening time has passed but the entry still says planned, so the list is out of date and
    // is asked for again. This press still ends with the tip; an open_time of 0 means no time is
    // known.
    if (server.is(ServerState::planned) && opened) xmlHttpRequest();
    // A full server is let through here, although the panel refuses it when it is tapped.
    if (server.is(ServerState::planned) || server.is(ServerState::repaired)) return showServerTip(server);
    logIn();
    readPlayerSettings();
}

void LoginView::logIn() {
    const auto address = addressOf(*_select_data);
    // Leaves before any setting is written, so a bad address doesn't become the last server.
    if (!address) return G_TipsOfstr(uiText("LOGIN_ADDRESS"));
    Settings& settings = vars();
    settings.server_id = _select_data->server_id;
    settings.debug_ip = address->host;
    settings.debug_port = address->port;
    settings.debug_name = _select_data->name;
    if (onDesktop()) {
        settings.debug_accountId = LableAccount->text();
        MyUserDefault::setAcount(user_default_keys::GAME_LOGIN_USER_ACCOUNT_KEY, settings.debug_accountId);
    }
    // Kept in memory and in storage: the first serves the next answer on this screen, the second
    // the next time it is opened.
    last_login = _select_data;
    MyUserDefault::setAcount(user_default_keys::LAST_LOGIN, writeJson(toValue(*_select_data)));
    if (inReview()) announce(ReviewTablesWanted{});
    if (onDesktop()) mgr::sdk()._login();
    else mgr::sdk().loginGame();
}

// On phones the player is known only after the start, so they are read again then.
void LoginView::readPlayerSettings() const {
    _initSoundMgr();
    using namespace MyUserDefault;
    mgr::sdk().setWakeLock(isOn(ownKey(user_default_keys::SCREEN_LOCK)));
    cache::Player().setShowRedBag(getStringForKey(ownKey(user_default_keys::REDBAG_SHOW)));
}
