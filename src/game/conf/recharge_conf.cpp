/*
 * Answers for VIP levels and shop prices, with an empty row or 0 where a table has none.
 */
#include "game/conf/recharge_conf.hpp"

FEATURE(conf, Recharge, RechargeConf)

const VipExpRow& RechargeConf::level(std::int32_t vip) const {
    // Static, since the header's getters hand out references into it.
    static const VipExpRow none;
    const VipExpRow* row = get(levels_, vip);
    return row ? *row : none;
}

std::int32_t RechargeConf::getVipcount() const {
    // Stops at the first gap: levels 1, 2 and 4 give 2.
    std::int32_t highest = 0;
    while (levels_.find(highest + 1)) ++highest;
    return highest;
}

std::optional<std::int64_t> RechargeConf::getNextExp(std::int32_t vip) const { return level(vip).exp; }

std::int32_t RechargeConf::getOldPrice(std::int32_t id) const {
    const GoodsRow* row = get(goods_.vip, id);
    return row ? row->old_price : 0;
}
