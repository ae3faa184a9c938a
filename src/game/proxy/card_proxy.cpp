/*
 * Registers the replies about cards and shows a composed card as one piece gained; the others have
 * no handler here.
 */
#include "game/proxy/card_proxy.hpp"

#include "game/common/got_items.hpp"

FEATURE(proxy, card, CardProxy)

CardProxy::CardProxy() {
    add(&CardProxy::onComposed);
    add<PlaceCardReply>();
    add<CardRebirthReply>();
    add<RaiseSkillReply>();
}

void CardProxy::onComposed(const ComposeReply& reply) { showGotItems({.items = {{reply.tarMid, 1}}}); }
