#include "message/rules/restocking.hpp"

#include "message/player.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/vip.hpp"

std::int64_t Restocking::paidAt(std::int64_t vip) const {
    constexpr std::int32_t more = 40328;
    return paid + vipLimit(vip, more);
}

Restocking soulRestocking() {
    const Value& counts = constant("soul_shop_refresh_count");
    return {.free = static_cast<std::int32_t>(counts[0].integer()),
            .paid = static_cast<std::int32_t>(counts[1].integer()),
            .pause = shopValue("rand_shop_refresh_time_gap").integer(),
            .money = money::souls,
            .price = constant("soul_shop_refresh_cost").integer()};
}

std::int64_t soulShopVip() { return constant("soul_shop_vip_limit").integer(); }
