/*
 * Answers lookups of daily tasks, their rewards and the activity chests from one set that the
 * engine keeps. The chests have no table: they are put together from two shop settings when the
 * set is built.
 */
#include "message/rules/tasks.hpp"

#include "message/rules/constants.hpp"
#include "platform/engine.hpp"

namespace {

struct Tables {
    Table<TaskRow> tasks{"task_daily"};
    Table<TaskAwardRow> awards{"task_daily_award"};
    std::vector<ActivityChest> chests;

    Tables() {
        for (const Value& activity : shopValue("hy_need").list()) {
            ActivityChest chest{static_cast<std::int32_t>(activity.integer())};
            // The chest is added only after this loop, so the size is still its own index and
            // pairs it with its awards.
            for (const Value& award : shopValue("hy_awards")[chests.size()].list())
                chest.awards.push_back(fromValue<ItemEntry>(award));
            chests.push_back(std::move(chest));
        }
    }
};
const Tables& tables() { return engine().files().kept<Tables>(); }

}  // namespace

const TaskRow* taskRow(std::int32_t id) { return tables().tasks.find(id); }
const Table<TaskRow>& taskRows() { return tables().tasks; }
const TaskAwardRow* taskAward(std::int32_t id, std::int32_t level) {
    // Task 12 at level 35 has the key 12035.
    return tables().awards.find(std::int64_t{id} * 1000 + level);
}
const std::vector<ActivityChest>& activityChests() { return tables().chests; }
