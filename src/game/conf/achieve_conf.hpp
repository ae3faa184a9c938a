#pragma once
// Achievements: goals for a lifetime, in chains of growing targets.
#include "game/base/conf.hpp"
#include "message/item.hpp"

struct TaskHonorRow {
    std::int32_t id{}, type{};  // one chain has one type
    std::string des;
    std::int64_t total_count{};
    std::int32_t is_sum{};  // 1: progress is a count; otherwise it is done or not
    std::int32_t pre_id{}, next_id{}, lvl{}, color{}, src{};
    ItemEntry award;
    FIELDS(TaskHonorRow, id, type, des, total_count, is_sum, pre_id, next_id, lvl, color, src, award);
};

class achieveConf : public BaseConf {
public:
    achieveConf() : BaseConf("achieveConf") {}
    const TaskHonorRow* getItem(std::int32_t id) const { return get(achievements_, id); }
    const Table<TaskHonorRow>& getListAchi() const { return achievements_; }

private:
    Table<TaskHonorRow> achievements_{"task_honor"};
};

namespace conf {
achieveConf& achieve();
}
