#pragma once
// What a VIP level brings.
#include "game/base/conf.hpp"

struct VipExpRow {
    std::int32_t vip{};
    std::map<std::int32_t, std::int64_t> vip_affect;  // how often a day, or how much at most, by the limit's key
    FIELDS(VipExpRow, vip, vip_affect);
};

class RechargeConf : public BaseConf {
public:
    RechargeConf() : BaseConf("RechargeConf") {}
    std::int32_t getVipcount() const;                                    // the highest level
    std::int64_t getVipLimit(std::int32_t vip, std::int32_t key) const;  // 0: not at this level

private:
    Table<VipExpRow> levels_{"vip_exp"};
};

namespace conf {
RechargeConf& Recharge();
}
