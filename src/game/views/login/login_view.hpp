#pragma once
// Name, server, and the button that starts the game.
#include "game/manager/view.hpp"
#include "game/views/login/server_panel.hpp"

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

    std::optional<ServerEntry> _select_data, last_login;
    std::optional<std::int32_t> chosen_;  // by hand, since this screen opened
    std::unique_ptr<ServerList> servers_;
    std::unique_ptr<ServerPanel> panel_;
    TextField* LableAccount{};
    Label* lab_version{};
    Timer retry_;
    bool starts_{};  // as soon as the servers are known
};
