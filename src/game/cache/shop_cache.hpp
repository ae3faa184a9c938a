#pragma once
// The general goods, as the server told them last, and when the mystery shop has other ones.
#include <array>
#include <optional>

#include "game/base/cache.hpp"
#include "message/shop.hpp"

struct GoodsChanged {};

class ShopCache : public BaseCache {
public:
    void init() override;

    void setShopInfo(const GoodsReply& reply);                    // of all shops
    void resetShopInfo(const GoodsReply& reply, GoodsAsk::Shop);  // of one
    void RefreshShopsmItem(const OtherGoodsReply& reply);
    void updateShopInfo(const GoodsPurchaseAsk& bought);
    const std::vector<ShopGoods>& getTypeShopInfo(std::int32_t shop) const;
    const ShopGoods* getTypeandmidShopInfo(std::int32_t shop, ItemId mId) const;

    // Nothing before the mystery shop was ever asked.
    std::optional<std::int64_t> getlastTime() const;  // seconds
    std::int32_t gettodayCount() const { return todayCount_; }

private:
    void setMystery(std::vector<ShopGoods> goods, std::int64_t seconds, std::int32_t todayCount);
    void setGeneral(std::vector<ShopGoods> goods);
    void setVip(std::vector<ShopGoods> goods);

    std::array<std::vector<ShopGoods>, 3> DataInfo_;  // by shop, from 1
    std::optional<double> changesAt_;                 // a login does not forget it
    std::int32_t todayCount_{};
};

namespace cache {
ShopCache& Shop();
}
