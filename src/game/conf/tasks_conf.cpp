/*
 * Looks up a task's reward, and reports the id when there is none.
 */
#include "game/conf/tasks_conf.hpp"

FEATURE(conf, task, taskConf)

const TaskAwardRow* taskConf::getReward(std::int32_t id, std::int32_t level) const {
    const TaskAwardRow* reward = taskAward(id, level);
    if (!reward) Error(id);
    return reward;
}
