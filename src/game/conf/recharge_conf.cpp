#include "game/conf/recharge_conf.hpp"

FEATURE(conf, Recharge, RechargeConf)

std::int32_t RechargeConf::getVipcount() const {
    std::int32_t highest = 0;
    while (levels_.find(highest + 1)) ++highest;
    return highest;
}
