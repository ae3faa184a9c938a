#pragma once
// An event's shop: one pack a day for each VIP level.
#include "game/manager/proxy.hpp"
#include "message/event_shop.hpp"

class ActiveVipShopProxy : public BaseProxy {
public:
    ActiveVipShopProxy();

    void sendMessage() { sendAndWait(VipPackAsk{}); }
    void sendBuyMessage() { sendAndWait(VipPackPurchaseAsk{}); }

private:
    void buyRetuen(const VipPackPurchaseReply& reply);
};

namespace proxy {
ActiveVipShopProxy& ActVipShop();
}
