/*
 * Sorts the answers of the shops into the shop cache and into tips. The constructor registers the
 * handlers; most of them read the ask beside the reply, because the ask tells which shop or mode
 * was meant.
 */
#include "game/proxy/shop_proxy.hpp"

#include "game/cache/shop_cache.hpp"
#include "game/common/tips.hpp"
#include "game/screens/shop.hpp"

FEATURE(proxy, shop, ShopProxy)

ShopProxy::ShopProxy() {
    // Each page is a reply type of its own, so the one template is registered once per page.
    add(&ShopProxy::onSoulShop<1>);
    add(&ShopProxy::onSoulShop<2>);
    add<VipGiftsReply>();
    add<VipGiftReply>();
    add(&ShopProxy::onGoods);
    add(&ShopProxy::onPurchase);
    add(&ShopProxy::onOtherGoods, &ShopProxy::onOtherGoodsRefused);
    add<PointGoodsReply>();
    add<PointPurchaseReply>();
}

template <int page>
void ShopProxy::onSoulShop(const SoulShopReply<page>&, const SoulShopAsk<page>& asked) {
    if (asked.type == SoulShopAsk<page>::purchase) G_TipsOfstr(uiText("RES_TEAM_140"));
}

// The shop of the tasks is kept by nobody.
void ShopProxy::onGoods(const GoodsReply& reply, const GoodsAsk& asked) {
    // The full list and a single shop go to different methods of the cache, the single one with
    // its type from the ask. A reply for the tasks matches neither branch and is dropped.
    if (asked.stype == GoodsAsk::all) cache::Shop().setShopInfo(reply);
    else if (asked.stype != GoodsAsk::tasks)
        cache::Shop().resetShopInfo(reply, static_cast<GoodsAsk::Shop>(asked.stype));
}

void ShopProxy::onPurchase(const GoodsPurchaseReply&, const GoodsPurchaseAsk& asked) {
    G_TipsOfstr(uiText("BUY_SUCCESS"));
    announce(GoodsBought{});
    // The cache works from the ask, as nothing of the reply is read. The tasks are left out here
    // as in onGoods.
    if (asked.stype != GoodsAsk::tasks) cache::Shop().updateShopInfo(asked);
}

void ShopProxy::onOtherGoods(const OtherGoodsReply& reply, const OtherGoodsAsk& asked) {
    // A change because time ran out gets no tip, but its goods are cached like those of the other
    // modes.
    if (asked.mType != OtherGoodsAsk::timeIsUp) G_TipsOfstr(uiText("SHOP_SUCCESS"));
    cache::Shop().RefreshShopsmItem(reply);
}

void ShopProxy::onOtherGoodsRefused(int status, const OtherGoodsReply& reply) {
    G_TipsError(status);
    // This refusal brings goods with it, so the list is renewed although the error is shown as
    // well.
    if (status == OtherGoodsReply::justChanged) cache::Shop().RefreshShopsmItem(reply);
}
