/*
 * Tells the player that the limit is reached, or offers a recharge with the nearest VIP level that
 * raises it.
 */
#include "game/common/bar_limit.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "message/tavern.hpp"

void offerHigherLimit(const LuckyShopRow& goods, const std::string& most) {
    std::int32_t vip = std::max(1, cache::Player().getVip());
    const std::int32_t limit = goods.limitAt(vip);
    // The loop below relies on this return: it ends only where some level offers more than
    // `limit`.
    if (limit >= goods.highestLimit()) return G_TipsOfstr(most);
    if (inReview()) return G_TipsOfstr(uiText("NO_ENOUGH_COUT"));
    while (goods.limitAt(vip) <= limit) ++vip;
    showTips({.richtext = uiText("LUCKYVIP_BUY_STR", {vip, goods.limitAt(vip)}),
              .sure = G_GoReCharge,
              .cancels = true,
              .surestr = uiText("RECHARGE")});
}
