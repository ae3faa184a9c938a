/*
 * Shows the shop's packs as the server sends them, after an ask as after a purchase.
 */
#include "game/proxy/rich_shop_proxy.hpp"

#include "game/common/tips.hpp"
#include "game/manager/view_mgr.hpp"

FEATURE(proxy, RichShop, RichShopProxy)

namespace {

template <class Reply>
void show(const Reply& reply) {
    // Both replies open or refresh the same screen, but only if it is built.
    if (mgr::ViewMgr().isBuilt(view::ACTIVEXIANGOU)) mgr::ViewMgr().showView(view::ACTIVEXIANGOU, reply);
}

}  // namespace

RichShopProxy::RichShopProxy() {
    add(&RichShopProxy::onInfo);
    add(&RichShopProxy::onPurchase, &RichShopProxy::onPurchaseRefused);
}

void RichShopProxy::onInfo(const LimitedShopReply& reply) { show(reply); }
void RichShopProxy::onPurchase(const LimitedPurchaseReply& reply) { show(reply); }

// Whoever has left the shop needn't know that somebody was faster.
void RichShopProxy::onPurchaseRefused(int status) {
    // Sold out is told only while the shop is open; any other refusal is shown wherever the player
    // is.
    if (status != LimitedPurchaseReply::soldOut || mgr::ViewMgr().get(view::ACTIVEXIANGOU)) G_TipsError(status);
}
