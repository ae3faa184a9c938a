/*
 * Registers the shop's two replies; here only a purchase leads to something, the display of its
 * items.
 */
#include "game/proxy/active_vip_shop_proxy.hpp"

#include "game/common/got_items.hpp"

FEATURE(proxy, ActVipShop, ActiveVipShopProxy)

ActiveVipShopProxy::ActiveVipShopProxy() {
    add<VipPackReply>();
    add(&ActiveVipShopProxy::buyRetuen);
}

void ActiveVipShopProxy::buyRetuen(const VipPackPurchaseReply& reply) { showGotItems({.items = reply.items}); }
