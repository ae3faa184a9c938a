/*
 * Sends the asks about invitations, guests and shared tasks. Codes and the guest list have
 * handlers here; the replies to reqInvitationInfo and reqShare are registered without one.
 */
#pragma once
// Players who bring others along.
#include "game/manager/proxy.hpp"
#include "message/invitations.hpp"

class InvitationProxy : public BaseProxy {
public:
    InvitationProxy();
    void reqInvitationInfo() { request(InvitationAsk{}); }
    void invitate(const std::string& code) { send(InviteAsk{code}); }
    void invitatedFriend() { request(InvitedAsk{}); }  // its answer opens the list
    void reqShare(std::int32_t task) { send(ShareAsk{task}); }

private:
    void onInvited(const InviteReply& reply);
    void onRefused(int status);
    void onGuests(const InvitedReply& reply);
};

namespace proxy {
InvitationProxy& Invatate();
}
