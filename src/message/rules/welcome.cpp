/*
 * Finds the gift for time online and the level tasks in two tables kept with the engine's files.
 */
#include "message/rules/welcome.hpp"

#include "platform/engine.hpp"

namespace {

struct Tables {
    Table<OnLineGiftRow> online{"act_first_onlinegift"};
    Table<LimitLevRow> levels{"act_limit_lev"};
};
const Tables& tables() { return engine().files().kept<Tables>(); }

}  // namespace

const OnLineGiftRow& onlineGift() { return *tables().online.begin(); }
const Table<LimitLevRow>& levelTasks() { return tables().levels; }

// Strictly above: with quotas 10 and 20, a stage of 10 gives the task for 20.
const LimitLevRow* levelTaskAfter(std::int64_t stage) {
    for (const LimitLevRow& task : levelTasks())
        if (task.quota > stage) return &task;
    return nullptr;
}
