/*
 * Keeps the last told list of rebel bosses and, apart from it, a copy of the player's own boss,
 * which can arrive without the list. The copy is not removed when its time is over; `getMyData`
 * checks the server time at each call and hides it. `find` and `takeFind` pass on a single notice
 * of a new find.
 */
#include "game/cache/rebels_cache.hpp"

#include "game/cache/player_cache.hpp"

FEATURE(cache, XiangFu, XiangFuCache)

void XiangFuCache::init() {
    data_ = {};
    own_.reset();
    found_ = isTold_ = isFromRoad = false;
}

void XiangFuCache::setData(const RebelsReply& reply) {
    data_ = reply;
    isTold_ = true;
    // His own boss is the one whose `bossId` is his role id. If the list has none, the copy is
    // dropped.
    const RebelBoss* own = getBoss(cache::Player().getRoleId());
    own_ = own ? std::optional(*own) : std::nullopt;
    announce(RebelsChanged{});
}

void XiangFuCache::setAttacks(std::int32_t count, std::int64_t secondsToNext) {
    data_.xlfNum = count;
    data_.leftRecoveryTime = secondsToNext;
}

// --- his own ---

const RebelBoss* XiangFuCache::getMyData() const {
    return own_ && own_->isThere(cache::Player().getSeverTime()) ? &*own_ : nullptr;
}

void XiangFuCache::setMyData(const RebelBoss& boss) {
    own_ = boss;
    found_ = false;
    announce(RebelsChanged{});
}

void XiangFuCache::find(const RebelBoss& boss) {
    // Asked before `setMyData` replaces the old boss, and `found_` is set after it, because that
    // call clears the flag.
    const bool isNew = !getMyData();
    setMyData(boss);
    found_ = isNew && getMyData();
}

// The flag is used up even if the boss is gone by now, so an old find can't show up later.
bool XiangFuCache::takeFind() { return std::exchange(found_, false) && getMyData(); }

// --- all of them ---

const RebelBoss* XiangFuCache::getBoss(Id64 id) const {
    const auto boss = std::ranges::find(data_.bossList, id, &RebelBoss::bossId);
    return boss == data_.bossList.end() ? nullptr : &*boss;
}

std::int64_t XiangFuCache::countThere() const {
    const std::int64_t now = cache::Player().getSeverTime();
    return std::ranges::count_if(data_.bossList, [now](const RebelBoss& boss) { return boss.isThere(now); });
}

void XiangFuCache::setFightBoss(const RebelBoss& boss) {
    // The list and the separate copy are both brought up to date, or they would disagree. A boss
    // in neither is not added.
    const auto held = std::ranges::find(data_.bossList, boss.bossId, &RebelBoss::bossId);
    if (held != data_.bossList.end()) *held = boss;
    if (own_ && own_->bossId == boss.bossId) own_ = boss;
    announce(RebelsChanged{});
}
