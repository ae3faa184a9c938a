#pragma once
// From an open connection to a running main scene.
#include "game/manager/proxy.hpp"
#include "message/login.hpp"
#include "platform/net.hpp"

class LoginProxy : public BaseProxy {
public:
    LoginProxy();

    void reqLogin(const AccountLoginAsk& account);
    void reqCreateRole(const CreateRoleAsk& role);
    void resLoginRole();
    void send101103() { send(NoticeAsk{}); }
    void sendcheckName(const std::string& name);
    void sendChangeCarrer(std::int32_t career);

private:
    void onAccount(const AccountLoginReply& reply);
    void onAccountRefused(int status, const AccountLoginReply& reply);
    void onCreated(const CreateRoleReply& reply);
    void onCreationRefused(int status);
    void tellOfLostAnswer(const CreateRoleAsk& role, const AccountLoginReply& found);
    void onNameFree(const CheckNameReply&) {}  // whoever has asked hears it
    void onNameRefused(int status);
    void onRole(const RoleLoginReply& reply);
    void onRoleRefused(int status);
    void onNotice(const NoticeReply& reply);
    void onNoticePush(const NoticePush& push);
    void onError(const ErrorPush& push);
    void onErrorRefused(int status);
    bool otherVersion(const AccountLoginReply& reply) const;
    void refuseVersion();
    void send_xml_http();
    void firstEntry();
    void resume();
    void catchUp();

    AccountLoginAsk account_;  // the last that was asked for
    bool entering_{};          // the role login is under way
    bool firstShow_{};         // the main scene has not been entered since the role login
    HttpRequest accountRecord_;
};

namespace proxy {
LoginProxy& Login();
}
