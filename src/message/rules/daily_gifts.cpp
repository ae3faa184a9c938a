/*
 * Fetches the kept gift tables, and searches the level gifts by level, as their ids differ from
 * it.
 */
#include "message/rules/daily_gifts.hpp"

#include "platform/engine.hpp"

const DailyGifts& dailyGifts() { return engine().files().kept<DailyGifts>(); }

const LevelGiftRow* levelGift(std::int32_t level) {
    for (const LevelGiftRow& gift : dailyGifts().levels)
        if (gift.level == level) return &gift;
    return nullptr;
}
