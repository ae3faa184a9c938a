/*
 * Works out how long until the online gift can be taken, from an end time that is fixed once per
 * player cache.
 */
#include "game/common/online_gift.hpp"

#include "game/cache/player_cache.hpp"
#include "message/rules/welcome.hpp"
#include "message/welcome.hpp"

std::optional<std::int64_t> secondsToOnlineGift() {
    PlayerCache& player = cache::Player();
    if (player.getProperty(property_index::ATT_40914) > 0) return {};
    const std::int64_t needed = onlineGift().limit_time, now = player.getSeverTime();
    const std::int64_t online = player.getProperty(property_index::ONLINE_TIME);
    if (online > needed) return 0;
    // With 600 needed and 200 online, the end lies 400 from now; later calls only subtract the
    // clock.
    if (!player.chargeTime) player.chargeTime = now + needed - online;
    return std::max<std::int64_t>(0, *player.chargeTime - now);
}
