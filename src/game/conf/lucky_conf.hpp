#pragma once
// The tavern: what is sold at its bar.
#include "game/base/conf.hpp"
#include "message/lucky.hpp"

class LuckyConf : public BaseConf {
public:
    LuckyConf() : BaseConf("LuckyConf") {}
    const LuckyShopRow* getItemByIndex(std::int32_t id) const { return get(goods_, id); }

private:
    Table<LuckyShopRow> goods_{"lucky_shop"};
};

namespace conf {
LuckyConf& Lucky();
}
