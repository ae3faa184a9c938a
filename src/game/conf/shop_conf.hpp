#pragma once
// The shopping street: its doors, and what stands on the shelves.
#include "game/base/conf.hpp"
#include "message/shop.hpp"

// A door that opens at a level; where there is a VIP level, too, either will do.
struct ShopDoor {
    using Id = shop_id::Id;
    using enum shop_id::Id;
    std::int32_t id{}, sort{};
    std::string desc, font;  // a line about it, and its name
    std::string src;         // the landscape behind it
    std::int32_t limit{}, vip_limit{};
    FIELDS(ShopDoor, id, sort, desc, font, src, limit, vip_limit);
};

class ShopConf : public BaseConf {
public:
    ShopConf() : BaseConf("ShopConf") {}

    const Table<ShopDoor>& getEntranceConf() const { return doors_; }
    const Table<SoulGoodsRow>& getShShop() const { return souls_.first; }
    const Table<SoulGoodsRow>& getvipShShop() const { return souls_.vip; }
    const Table<PointGoodsRow>& getIntegralItem() const { return forPoints_; }

private:
    Table<ShopDoor> doors_{"shop_in"};
    SoulGoodsTables souls_;
    Table<PointGoodsRow> forPoints_;
};

namespace conf {
ShopConf& Shop();
}
