#pragma once
// What new players are given, and for what.
#include "message/item.hpp"
#include "message/tables.hpp"

struct OnLineGiftRow {
    std::int32_t id{};
    std::int64_t limit_time{};  // seconds online
    ItemEntries awards;
    FIELDS(OnLineGiftRow, id, limit_time, awards);
};
const OnLineGiftRow& onlineGift();

struct LimitLevRow {
    std::int32_t id{};
    std::int32_t quota{};       // the level to reach
    std::int64_t limit_time{};  // within so many seconds
    ItemEntries gifts;
    FIELDS(LimitLevRow, id, quota, limit_time, gifts);
};
const Table<LimitLevRow>& levelTasks();
// The first beyond the level that he has been paid for, property 40793. None: that was the last.
const LimitLevRow* levelTaskAfter(std::int64_t stage);

namespace level_task {
inline constexpr std::int64_t over = 999;  // property 40795, when none is left
}
