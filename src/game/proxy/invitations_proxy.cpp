/*
 * Handles the answers about invitations: a code that worked or was unknown, and the list of
 * guests, which opens as soon as it arrives. The code waiting in the player cache is cleared by
 * either outcome.
 */
#include "game/proxy/invitations_proxy.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/invitations.hpp"

FEATURE(proxy, Invatate, InvitationProxy)

InvitationProxy::InvitationProxy() {
    add(&InvitationProxy::onInvited, &InvitationProxy::onRefused);
    add(&InvitationProxy::onGuests, ignored);
    add<InvitationReply>(ignored);
    add<ShareReply>(ignored);
}

void InvitationProxy::onGuests(const InvitedReply& reply) { mgr::ViewMgr().showView(view::INVITATEDFRIENDLIST, reply); }

void InvitationProxy::onInvited(const InviteReply&) {
    cache::Player().code.clear();
    G_TipsOfstr(uiText("INVITATE_TIPS4"));
}

void InvitationProxy::onRefused(int status) {
    // Any other refusal returns here, with no tip and with the stored code kept.
    if (status != InviteReply::unknownCode) return;
    // The old value is tested while the stored one is emptied, so a second unknown code counts as
    // typed by hand.
    const bool brought = !std::exchange(cache::Player().code, {}).empty();
    G_TipsOfstr(uiText(brought ? "INVITATE_TIPS3" : "INVITATE_TIPS2"));
}
