#pragma once
// What players are asked to do, each day and in a lifetime, and what it is worth.
#include "message/item.hpp"
#include "message/tables.hpp"

struct TaskRow {                // of each day
    std::int32_t id{}, type{};  // what counts for it: a row of task_kind
    std::string des;
    std::int32_t total_count{}, day_hy{};  // activity
    std::int32_t lvl{};                    // the player's level, from which it is given
    std::int32_t color{};
    std::string src;  // its pictogram
    Value viewid;     // where it is done
    FIELDS(TaskRow, id, type, des, total_count, day_hy, lvl, color, src, viewid);
};
struct TaskAwardRow {  // by task and level
    std::int32_t id{};
    ItemEntries awards;
    std::int64_t exp{};
    FIELDS(TaskAwardRow, id, awards, exp);
};
const TaskRow* taskRow(std::int32_t id);
const Table<TaskRow>& taskRows();
const TaskAwardRow* taskAward(std::int32_t id, std::int32_t level);

struct TaskHonorRow {
    static constexpr auto table = "task_honor";
    std::int32_t id{}, type{};  // one chain has one type
    std::string des;
    std::int64_t total_count{};
    std::int32_t is_sum{};  // 1: progress is a count; otherwise it is done or not
    std::int32_t pre_id{}, next_id{}, lvl{}, color{};
    std::string src;
    ItemEntry award;
    FIELDS(TaskHonorRow, id, type, des, total_count, is_sum, pre_id, next_id, lvl, color, src, award);
};

struct ActivityChest {
    std::int32_t needed{};  // activity of the day
    ItemEntries awards;
};
const std::vector<ActivityChest>& activityChests();
inline constexpr std::int32_t fullActivity = 100;
