/*
 * Finds a pack by the single key that idOf makes of VIP level and day.
 */
#include "game/conf/event_shops_conf.hpp"

FEATURE(conf, VipShop, VipShopConf)

const VipPackRow* VipShopConf::getInfo(std::int32_t vip, std::int32_t day) const {
    return get(packs_, VipPackRow::idOf(vip, day));
}
