/*
 * Holds the daily dungeons of the last reply and patches single counts in place, announcing each
 * change.
 */
#include "game/cache/dungeons_cache.hpp"

FEATURE(cache, DayFuben, DayFubenCache)

void DayFubenCache::keepData(const DailyDungeonsReply& reply) {
    data_ = reply;
    announce(DungeonsChanged{.anew = true});
}

const OpenDungeon* DayFubenCache::find(std::int32_t dungeon) const {
    if (!data_) return nullptr;
    const auto open = std::ranges::find(data_->openFuben, dungeon, &OpenDungeon::fbType);
    // This points into the held list, so it must not be kept across the next keepData or init.
    return open == data_->openFuben.end() ? nullptr : &*open;
}

void DayFubenCache::setplayCount(std::int32_t dungeon, std::int32_t battles) {
    // A dungeon that isn't listed stays out, though the announcement still comes.
    if (OpenDungeon* open = edit(dungeon)) open->playCount = battles;
    announce(DungeonsChanged{});
}

void DayFubenCache::setVipBuyCount(std::int32_t dungeon, std::int32_t bought) {
    if (OpenDungeon* open = edit(dungeon)) open->vipBuyCount = bought;
    announce(DungeonsChanged{});
}
