#include "game/conf/recharge_conf.hpp"

FEATURE(conf, Recharge, RechargeConf)

std::int32_t RechargeConf::getVipcount() const {
    std::int32_t highest = 0;
    while (levels_.find(highest + 1)) ++highest;
    return highest;
}

std::int64_t RechargeConf::getVipLimit(std::int32_t vip, std::int32_t key) const {
    const VipExpRow* level = get(levels_, vip);
    if (!level) return 0;
    const auto limit = level->vip_affect.find(key);
    return limit == level->vip_affect.end() ? 0 : limit->second;
}
