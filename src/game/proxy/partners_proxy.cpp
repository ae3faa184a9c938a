/*
 * Writes the new level and experience of partners into their cache. The corps badge is worked out
 * from G_IsQmRedPoint(), and PartnersChanged is passed on as BadgesChanged so that badges are
 * looked at again.
 */
#include "game/proxy/partners_proxy.hpp"

#include "game/common/badges.hpp"
#include "game/common/partners.hpp"

FEATURE(proxy, CardFriend, CardFriendProxy)

BADGE(corps, []() -> std::int64_t { return G_IsQmRedPoint() ? -1 : 0; })

CardFriendProxy::CardFriendProxy() {
    add<FeelingReply>();
    add(&CardFriendProxy::onRound);
    add(&CardFriendProxy::onHandedOver);
    hear<PartnersChanged>([](const auto&) { announce(BadgesChanged{}); });
}

void CardFriendProxy::onRound(const PartnerRoundReply& reply) {
    cache::CardFriend().updateLv(reply.mid, {reply.lev, reply.exp});
}

// Handing over alters both partners, so source and target are each written with the values from
// the reply.
void CardFriendProxy::onHandedOver(const HandOverReply& reply) {
    cache::CardFriend().updateLv(reply.srcMid, {reply.srcLev, reply.srcExp});
    cache::CardFriend().updateLv(reply.tarMid, {reply.tarLev, reply.tarExp});
}
