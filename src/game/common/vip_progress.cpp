/*
 * Works out the player's VIP level and the diamonds the next one takes, and draws such a pair as a
 * bar.
 */
#include "game/common/vip_progress.hpp"

#include "game/cache/player_cache.hpp"
#include "game/conf/recharge_conf.hpp"

VipProgress vipProgress() {
    const PlayerCache& player = cache::Player();
    const std::int32_t top = conf::Recharge().getVipcount();
    VipProgress progress{.level = std::max(1, player.getVip()), .exp = player.getProperty(property_index::VIPEXP)};
    progress.isTop = progress.level >= top;
    // With a top level of 12, level 3 aims at 4, and level 12 stays at 12.
    progress.next = progress.isTop ? top : progress.level + 1;
    progress.need = conf::Recharge().getNextExp(progress.next).value_or(0);
    // Without a known need the goal is what was reached, so missing() is 0.
    if (progress.need == 0) progress.need = progress.exp;
    return progress;
}

void showVipBar(Node& bar, std::int64_t exp, std::int64_t need) {
    bar.find<ProgressBar>("bar")->setPercent(need > 0 ? 100.0F * static_cast<float>(exp) / static_cast<float>(need)
                                                      : 100);
    bar.find<Label>("label")->setText(text(exp, "/", need));
}
