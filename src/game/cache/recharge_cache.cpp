#include "game/cache/recharge_cache.hpp"

#include "game/cache/player_cache.hpp"

FEATURE(cache, Recharge, RechargeCache)

void RechargeCache::keepRechargeList(const RechargeListReply& reply) {
    recharge_ = reply;
    changed();
}

void RechargeCache::updateListinfo(std::int64_t yuan) {
    const auto tier = std::ranges::find(recharge_.czList, yuan, &RechargeTier::moneyRmb);
    if (tier != recharge_.czList.end()) tier->isFirst = 1;
    changed();
}

// The server says when purchases bring twice as much again; that they don't any more shows here first.
void RechargeCache::changed() const {
    if (std::ranges::count(recharge_.czList, 0, &RechargeTier::isFirst) == 0)
        cache::Player().updateProperty(property_index::REAND_DOUBLE_RECHARGE, 0);
    announce(RechargeListChanged{});
}
