#pragma once
// What the game reminds the player of. So far: the notes that slide onto the main screen.
#include "game/base/conf.hpp"

struct TaskTipsRow {
    std::int32_t id{};  // also what it is about
    std::string des, direction, img;
    std::int32_t lv{};
    std::vector<std::int32_t> time;  // from and to, as 930 for half past nine
    FIELDS(TaskTipsRow, id, des, direction, img, lv, time);
};

class HelperConf : public BaseConf {
public:
    HelperConf() : BaseConf("HelperConf") {}
    const Table<TaskTipsRow>& getTaskTips() const { return taskTips_; }
    const TaskTipsRow* getTaskTip(std::int32_t id) const { return taskTips_.find(id); }

private:
    Table<TaskTipsRow> taskTips_{"task_tips"};
};

namespace conf {
HelperConf& Helper();
}
