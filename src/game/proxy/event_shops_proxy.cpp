#include "game/proxy/event_shops_proxy.hpp"

#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view_mgr.hpp"

FEATURE(proxy, ActVipShop, ActiveVipShopProxy)
FEATURE(proxy, RichShop, RichShopProxy)

// --- one pack a day ---

ActiveVipShopProxy::ActiveVipShopProxy() {
    add<VipPackReply>();
    add(&ActiveVipShopProxy::buyRetuen);
}

void ActiveVipShopProxy::buyRetuen(const VipPackPurchaseReply& reply) { showGotItems({.items = reply.items}); }

// --- packs that are few ---

namespace {

template <class Reply>
void show(const Reply& reply) {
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
    if (status != LimitedPurchaseReply::soldOut || mgr::ViewMgr().get(view::ACTIVEXIANGOU)) G_TipsError(status);
}
