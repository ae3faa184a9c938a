/*
 * Brings the list of what is sold to the cache and the first gifts to their screen. After a
 * payment the cached list is first updated with the sum paid, and then asked for again, so the
 * local change bridges the time until the reply. Confirming the items of a first charge leads to
 * the FIRST_CHARGE screen.
 */
#include "game/proxy/recharge_proxy.hpp"

#include "game/base/debug.hpp"
#include "game/cache/recharge_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/got_items.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/main.hpp"
#include "game/sdk/sdk.hpp"

FEATURE(proxy, Recharge, RechargeProxy)

RechargeProxy::RechargeProxy() {
    add(&RechargeProxy::onList, &RechargeProxy::onListRefused);
    add(&RechargeProxy::onFirstGifts);
    add<FirstGiftReply>();
    hear<PaymentMade>([this](const PaymentMade& payment) {
        cache::Recharge().updateListinfo(payment.yuan);
        sendRechargeList();
    });
    hear<GotItemsConfirmed>([](const GotItemsConfirmed& confirmed) {
        if (confirmed.firstCharge) goTo(view::FIRST_CHARGE);
    });
}

void RechargeProxy::onList(const RechargeListReply& reply) { cache::Recharge().keepRechargeList(reply); }
// Only logged: the cache keeps the list it had.
void RechargeProxy::onListRefused(int) { debugprint("没有返回充值列表"); }
void RechargeProxy::onFirstGifts(const FirstGiftsReply& reply, const FirstGiftsAsk& asked) {
    mgr::ViewMgr().showAnswer(view::FIRST_CHARGE, asked.opens, reply);
}
