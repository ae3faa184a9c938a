#pragma once
// An event's packs, one a day for each VIP level.
#include "game/base/conf.hpp"
#include "message/event_shops.hpp"

class VipShopConf : public BaseConf {
public:
    VipShopConf() : BaseConf("VipShopConf") {}

    const Table<VipPackRow>& getConfig() const { return packs_; }
    const VipPackRow* getInfo(std::int32_t vip, std::int32_t day) const;

private:
    Table<VipPackRow> packs_;
};

namespace conf {
VipShopConf& VipShop();
}
