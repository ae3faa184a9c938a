#pragma once
// Invitations. So far: the code that a player brings along is sent for him.
#include "game/manager/proxy.hpp"
#include "message/invitation.hpp"

class InvitationProxy : public BaseProxy {
public:
    InvitationProxy();
    void invitate(const std::string& code) { send(InviteAsk{code}); }

private:
    void onInvited(const InviteReply& reply);
    void onRefused(int status);
};

namespace proxy {
InvitationProxy& Invatate();
}
