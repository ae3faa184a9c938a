/*
 * Shows the items that a gift code brought, with the text HSUI_DESC1 passed along as surestr.
 */
#include "game/proxy/gift_codes_proxy.hpp"

#include "game/common/got_items.hpp"

FEATURE(proxy, GiftPackCode, GiftPackCodeProxy)

GiftPackCodeProxy::GiftPackCodeProxy() { add(&GiftPackCodeProxy::onGift); }

void GiftPackCodeProxy::onGift(const GiftCodeReply& reply) {
    showGotItems({.items = reply.itrems, .surestr = uiText("HSUI_DESC1")});
}
