/*
 * Looks up daily tasks and their rewards; the rows come from the task rules, so the class holds no
 * table.
 */
#pragma once
// The daily tasks.
#include "game/base/conf.hpp"
#include "message/rules/tasks.hpp"

class taskConf : public BaseConf {
public:
    taskConf() : BaseConf("taskConf") {}
    const TaskRow* getTask(std::int32_t id) const { return get(taskRows(), id); }
    const TaskAwardRow* getReward(std::int32_t id, std::int32_t level) const;
};

namespace conf {
taskConf& task();
}
