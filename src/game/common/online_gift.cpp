#include "game/common/online_gift.hpp"

#include "game/cache/player_cache.hpp"
#include "game/conf/activities_conf.hpp"

std::optional<std::int64_t> secondsToOnlineGift() {
    PlayerCache& player = cache::Player();
    const OnLineGiftRow* gift = conf::active().getOnLineGift();
    if (!gift || player.getProperty(property_index::ATT_40914) > 0) return {};
    const std::int64_t online = player.getProperty(property_index::ONLINE_TIME), now = player.getSeverTime();
    if (online > gift->limit_time) return 0;
    if (!player.chargeTime) player.chargeTime = now + gift->limit_time - online;
    return std::max<std::int64_t>(0, *player.chargeTime - now);
}
