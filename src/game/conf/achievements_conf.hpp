#pragma once
// Achievements: goals for a lifetime, in chains of growing targets.
#include "game/base/conf.hpp"
#include "message/rules/tasks.hpp"

class achieveConf : public BaseConf {
public:
    achieveConf() : BaseConf("achieveConf") {}
    const TaskHonorRow* getItem(std::int32_t id) const { return get(achievements_, id); }
    const Table<TaskHonorRow>& getListAchi() const { return achievements_; }

private:
    Table<TaskHonorRow> achievements_;
};

namespace conf {
achieveConf& achieve();
}
