/*
 * Tells the player how gem requests ended: a purchase gets a success tip, a refused purchase or
 * removal an error tip, while setting, feeding and a granted removal stay silent here.
 */
#include "game/proxy/gems_proxy.hpp"

#include "game/common/tips.hpp"

FEATURE(proxy, StoneSystem, stonSystemProxy)

namespace {

// Both refusals share the bagFull status but word it differently, so the caller passes the text
// key; any other status goes to G_TipsError.
void tellRefusal(int status, const char* bagFull) {
    if (status == gem_status::bagFull) G_TipsOfstr(uiText(bagFull));
    else G_TipsError(status);
}

}  // namespace

stonSystemProxy::stonSystemProxy() {
    add<SetGemsReply>();
    add<FeedGemReply>();
    add(&stonSystemProxy::onTakenOut, &stonSystemProxy::onTakingOutRefused);
    add(&stonSystemProxy::onBought, &stonSystemProxy::onPurchaseRefused);
}

void stonSystemProxy::onTakingOutRefused(int status) { tellRefusal(status, "STONE_INFO_ERROR_2"); }

void stonSystemProxy::onBought(const BuyGemsReply&) { G_TipsOfstr(uiText("BUY_SUCCESS")); }
void stonSystemProxy::onPurchaseRefused(int status) { tellRefusal(status, "STONE_INFO_ERROR"); }
