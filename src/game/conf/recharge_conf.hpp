#pragma once
// The VIP levels. What each allows: `vipLimit`.
#include "game/base/conf.hpp"

struct VipExpRow {
    std::int32_t vip{};
    FIELDS(VipExpRow, vip);
};

class RechargeConf : public BaseConf {
public:
    RechargeConf() : BaseConf("RechargeConf") {}
    std::int32_t getVipcount() const;  // the highest level

private:
    Table<VipExpRow> levels_{"vip_exp"};
};

namespace conf {
RechargeConf& Recharge();
}
