#pragma once
// Daily tasks and achievements.
#include "message/record.hpp"

struct TaskEntry {
    std::int32_t taskId{};  // achievements from 400000 on
    std::int32_t pass{};    // how far it is
    std::int32_t is_get{};  // 0 under way, 1 done, 2 claimed
    std::int32_t tmpInt{};  // of a daily task: the level of its reward
    FIELDS(TaskEntry, taskId, pass, is_get, tmpInt);
};

struct TasksDonePush {
    static constexpr int id = 814001;
    std::vector<TaskEntry> taskInfos;
    FIELDS(TasksDonePush, taskInfos);
};
