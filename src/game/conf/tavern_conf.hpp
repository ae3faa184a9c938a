/*
 * Hands out the tavern's guests and goods, and tells by the mere presence of a chance row whether
 * a group may come.
 */
#pragma once
// The tavern: who may come, and what is sold at its bar.
#include "game/base/conf.hpp"
#include "message/tavern.hpp"

class LuckyConf : public BaseConf {
public:
    LuckyConf() : BaseConf("LuckyConf") {}
    const Table<GuestRow>& getAllItem() const { return guests_; }
    // Pool and group share one key: pool 2 and group 3 look for row 23, so groups must stay below
    // 10.
    bool mayCome(std::int32_t group, GuestChanceRow::Pool pool) const { return chances_.find(10 * pool + group); }
    const Table<LuckyShopRow>& getAllShopItem() const { return goods_; }
    const LuckyShopRow* getItemByIndex(std::int32_t id) const { return get(goods_, id); }

private:
    Table<GuestRow> guests_;
    Table<GuestChanceRow> chances_;
    Table<LuckyShopRow> goods_;
};

namespace conf {
LuckyConf& Lucky();
}
