#pragma once
// What events sell: one pack a day for each VIP level, and packs that are few, or gone soon.
#include "game/manager/proxy.hpp"
#include "message/event_shops.hpp"

class ActiveVipShopProxy : public BaseProxy {
public:
    ActiveVipShopProxy();

    void sendMessage() { request(VipPackAsk{}); }
    void sendBuyMessage() { request(VipPackPurchaseAsk{}); }

private:
    void buyRetuen(const VipPackPurchaseReply& reply);
};

// The screen opens with the server's word.
class RichShopProxy : public BaseProxy {
public:
    RichShopProxy();

    void sendInfoMsg(std::int32_t event) { request(LimitedShopAsk{event}); }
    void sendBuyGoodsMsg(std::int32_t event, std::int32_t pack) { request(LimitedPurchaseAsk{event, pack}); }

private:
    void onInfo(const LimitedShopReply& reply);
    void onPurchase(const LimitedPurchaseReply& reply);
    void onPurchaseRefused(int status);
};

namespace proxy {
ActiveVipShopProxy& ActVipShop();
RichShopProxy& RichShop();
}  // namespace proxy
