/*
 * Gathers the refresh rules of four shops into one `Restocking` form, so that callers need not
 * know where each number is configured. The shops differ in their sources and in the currency:
 * soul goods are refreshed for souls, the other three for diamonds.
 */
#include "message/rules/restocking.hpp"

#include "message/player.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/tower.hpp"
#include "message/rules/vip.hpp"

namespace {

std::int32_t number(const Value& value) { return static_cast<std::int32_t>(value.integer()); }

}  // namespace

std::int64_t Restocking::paidAt(std::int64_t vip) const {
    constexpr std::int32_t more = 40328;
    // The stored number is only the base and stays unchanged; what the VIP level grants is added
    // on each call.
    return paid + vipLimit(vip, more);
}

Restocking soulRestocking() {
    // One value holds both counts, the free ones at 0 and the paid ones at 1.
    const Value& counts = constant("soul_shop_refresh_count");
    return {.free = number(counts[0]),
            .paid = number(counts[1]),
            .pause = shopValue("rand_shop_refresh_time_gap").integer(),
            .money = money::souls,
            .price = constant("soul_shop_refresh_cost").integer()};
}

Restocking arenaRestocking() {
    return {.free = number(shopValue("rand_shop_max_refresh_count")),
            .paid = number(shopValue("rand_shop_diamond_refresh_max_count")),
            .pause = shopValue("rand_shop_refresh_time_gap").integer(),
            .money = money::diamonds,
            .price = shopValue("rand_shop_refresh_cost_diamond").integer()};
}
Restocking towerRestocking() {
    using namespace tower_setting;
    // The tower's numbers are fetched by message id instead of by the name of a constant.
    return {.free = number(getMsgById(stallFreeRefreshes)),
            .paid = number(getMsgById(stallPaidRefreshes)),
            .pause = getMsgById(stallSeconds).integer(),
            .money = money::diamonds,
            .price = getMsgById(stallRefreshPrice).integer()};
}

Restocking guildRestocking() {
    const Value& counts = constant("guild_shop_refresh_count");
    return {.free = number(counts[0]),
            .paid = number(counts[1]),
            .pause = constant("guild_shop_refresh_time_gap").integer(),
            .money = money::diamonds,
            .price = constant("guild_shop_refresh_cost_diamond").integer()};
}

std::int64_t soulShopVip() { return constant("soul_shop_vip_limit").integer(); }
