#include "game/proxy/gift_codes_proxy.hpp"

#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"

FEATURE(proxy, GiftPackCode, GiftPackCodeProxy)

GiftPackCodeProxy::GiftPackCodeProxy() { add(&GiftPackCodeProxy::onGift, &GiftPackCodeProxy::onRefused); }

void GiftPackCodeProxy::onGift(const GiftCodeReply& reply) {
    showGotItems({.items = reply.itrems, .surestr = uiText("HSUI_DESC1")});
}

void GiftPackCodeProxy::onRefused(int status) {
    const int which = status - GiftCodeReply::unknown + 1;
    if (which >= 1 && status <= GiftCodeReply::sameBatch) G_TipsOfstr(uiText(text("GIFT_CODE_TIPS", which)));
    else G_TipsError(status);
}
