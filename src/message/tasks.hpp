#pragma once
// Daily tasks and achievements.
#include "message/record.hpp"

namespace property_index {
enum : std::int32_t {
    REAND_TASK = 40703,  // daily tasks
    REAND_ACHI = 40704,
    REAND_TASK_GET = 40742,  // daily task activity chests to take
};
}

constexpr bool isAchievement(std::int32_t task) { return task >= 400000; }

struct TaskEntry {
    enum State : std::int32_t { underWay, done, claimed };
    std::int32_t taskId{};
    std::int32_t pass{};    // how far it is
    std::int32_t is_get{};  // its state
    std::int32_t tmpInt{};  // of a daily task: the level of its reward
    FIELDS(TaskEntry, taskId, pass, is_get, tmpInt);
};

struct TaskListAsk {
    static constexpr int id = 113001;
    enum Kind : std::int32_t { daily = 1, achievements };
    std::int32_t ttype{};
    FIELDS(TaskListAsk, ttype);
};
struct TaskListReply {
    static constexpr int id = 513001;
    std::vector<TaskEntry> taskInfos;  // of achievements the next one of each chain
    std::int32_t hy{};                 // the day's activity
    std::int32_t hySign{};             // its chests that were opened: see `activity_chest`
    FIELDS(TaskListReply, taskInfos, hy, hySign);
};

struct TaskClaimAsk {
    static constexpr int id = 113002;
    std::int32_t taskId{};
    FIELDS(TaskClaimAsk, taskId);
};
struct TaskClaimReply {
    static constexpr int id = 513002;
    static constexpr int alreadyTaken = 21200003, tooEarly = 21200017;  // also of the chests
    TaskEntry taskInfo;
    std::int32_t gotHy{};
    FIELDS(TaskClaimReply, taskInfo, gotHy);
};

struct ActivityChestAsk {
    static constexpr int id = 113004;
    std::int32_t mType{};  // its number, from 1
    FIELDS(ActivityChestAsk, mType);
};
struct ActivityChestReply {
    static constexpr int id = 513004;
    std::int32_t hySign{};
    FIELDS(ActivityChestReply, hySign);
};

// Each chest has a digit of its own, the first one the last digit: 1011 says that the third is still closed.
namespace activity_chest {
constexpr std::int32_t sign(int number) {
    std::int32_t digit = 1;
    while (--number > 0) digit *= 10;
    return digit;
}
constexpr bool isOpened(std::int32_t signs, int number) { return signs / sign(number) % 10 != 0; }
}  // namespace activity_chest

struct TasksDonePush {
    static constexpr int id = 814001;
    std::vector<TaskEntry> taskInfos;
    FIELDS(TasksDonePush, taskInfos);
};
