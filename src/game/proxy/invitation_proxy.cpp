/*
 * Handles the answer to an invitation code: success forgets the stored code, and an unknown code
 * is told in one of two ways. Other refusals stay silent.
 */
#include "game/proxy/invitation_proxy.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"

FEATURE(proxy, Invatate, InvitationProxy)

InvitationProxy::InvitationProxy() { add(&InvitationProxy::onInvited, &InvitationProxy::onRefused); }

void InvitationProxy::onInvited(const InviteReply&) {
    cache::Player().code.clear();
    G_TipsOfstr(uiText("INVITATE_TIPS4"));
}

void InvitationProxy::onRefused(int status) {
    if (status != InviteReply::unknownCode) return;
    // Empties the stored code and tests its old value in one step, so the wording for a code
    // brought along comes once and a later failure gets the other.
    const bool brought = !std::exchange(cache::Player().code, {}).empty();
    G_TipsOfstr(uiText(brought ? "INVITATE_TIPS3" : "INVITATE_TIPS2"));
}
