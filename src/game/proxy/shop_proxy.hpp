#pragma once
// Requests of the shopping street. The shops of the arena and the tower ask through the proxies of those.
#include "game/manager/proxy.hpp"
#include "message/shop.hpp"

class ShopProxy : public BaseProxy {
public:
    ShopProxy();

    template <int page>
    void send_msg(const SoulShopAsk<page>& ask) {
        request(ask);
    }

    // Gifts for VIP levels, see `vip_gifts`.
    void send105013(std::int32_t page) { send(VipGiftsAsk{page}); }
    void send105014(std::int32_t gift, std::int32_t page) { send(VipGiftAsk{gift, page}); }

    // General goods.
    void sendMessage(GoodsAsk::Shop shop) { request(GoodsAsk{shop}); }
    void buySend(const GoodsPurchaseAsk& purchase) { request(purchase); }
    void send105003(OtherGoodsAsk::Mode mode) { send(OtherGoodsAsk{mode}); }

private:
    template <int page>
    void onSoulShop(const SoulShopReply<page>& reply, const SoulShopAsk<page>& asked);
    void onGoods(const GoodsReply& reply, const GoodsAsk& asked);
    void onPurchase(const GoodsPurchaseReply& reply, const GoodsPurchaseAsk& asked);
    void onOtherGoods(const OtherGoodsReply& reply, const OtherGoodsAsk& asked);
    void onOtherGoodsRefused(int status, const OtherGoodsReply& reply);
};

namespace proxy {
ShopProxy& shop();
}
