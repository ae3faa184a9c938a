/*
 * Keeps the last draw state and an alarm, the server time at which the next free ticket draw is
 * ready. A new state sets or clears the alarm, and the passing seconds set it off once; both
 * announce the change.
 */
#include "game/cache/tavern_cache.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/tavern.hpp"

FEATURE(cache, Lucky, LuckydrawCache)

LuckydrawCache::LuckydrawCache() { hear(&LuckydrawCache::passTime); }

void LuckydrawCache::init() {
    DataInfo_.reset();
    totalTime_.reset();
}

void LuckydrawCache::setDatainfo(const DrawReply& state) {
    DataInfo_ = state;
    totalTime_.reset();
    // Without free draws left, or with one ready now, there is nothing to wait for.
    if (freeTicketDraws(state) > 0 && !isTicketDrawFree(state, cache::Player().getSeverTime()))
        totalTime_ = nextFreeTicketDraw(state);
    announce(DrawsChanged{});
}

void LuckydrawCache::passTime(const SecondPassed& time) {
    if (!totalTime_ || time.serverTime < *totalTime_) return;
    totalTime_.reset();
    announce(DrawsChanged{});
}

bool LuckydrawCache::getLuckyDrawRedNum() const {
    // A ticket in the pack is enough, even before a state has come.
    if (cache::Pack().getItemAmountByMid(pack_type::PRO, tavernRules().ticket) > 0) return true;
    return DataInfo_ &&
           (isTicketDrawFree(*DataInfo_, cache::Player().getSeverTime()) || freeDiamondDraws(*DataInfo_) > 0);
}
