#pragma once
// The events' shops whose packs are few, or gone soon. Their screen opens with the server's word.
#include "game/manager/proxy.hpp"
#include "message/event_shop.hpp"

class RichShopProxy : public BaseProxy {
public:
    RichShopProxy();

    void sendInfoMsg(std::int32_t event) { sendAndWait(LimitedShopAsk{event}); }
    void sendBuyGoodsMsg(std::int32_t event, std::int32_t pack) { sendAndWait(LimitedPurchaseAsk{event, pack}); }

private:
    void onInfo(const LimitedShopReply& reply);
    void onPurchase(const LimitedPurchaseReply& reply);
    void onPurchaseRefused(int status);
};

namespace proxy {
RichShopProxy& RichShop();
}
