/*
 * Takes the tavern's replies and confirms a shop reply with a tip when the request was a purchase.
 */
#include "game/proxy/lucky_proxy.hpp"

#include "game/common/tips.hpp"

FEATURE(proxy, lucky, LuckyProxy)

LuckyProxy::LuckyProxy() {
    add(&LuckyProxy::ReturnShop);
    add<LuckyCountReply>();
}

void LuckyProxy::ReturnShop(const LuckyShopReply&, const LuckyShopAsk& asked) {
    if (asked.type == LuckyShopAsk::purchase) G_TipsOfstr(uiText("BUY_SUCCESS"));
}
