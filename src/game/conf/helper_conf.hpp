#pragma once
// What the game reminds the player of: notes that slide onto the main screen, and the little helper's advice.
#include "game/base/conf.hpp"

struct TaskTipsRow {
    std::int32_t id{};  // also what it is about
    std::string des, direction, img;
    std::int32_t lv{};
    std::vector<std::int32_t> time;  // from and to, as 930 for half past nine
    FIELDS(TaskTipsRow, id, des, direction, img, lv, time);
};

struct HelperStrongRow {  // something that a fighter can lag behind in: see growth_checks.hpp
    enum Type : std::int32_t { byList = 3, belowLevel = 5 };  // others are judged by a rule alone
    std::int32_t id{};
    std::string name, icon, hint;
    std::int32_t type{};
    Value judgment_lv;  // by the player's level the value that is needed; or one level
    std::int32_t openlv{}, sort{};
    FIELDS(HelperStrongRow, id, name, icon, hint, type, judgment_lv, openlv, sort);
};
struct HelperLineUpRow {
    std::int32_t id{};
    std::string name, desc;
    std::vector<std::int32_t> linedata;  // three in front, three behind
    std::int32_t sort{};
    FIELDS(HelperLineUpRow, id, name, desc, linedata, sort);
};
struct HelperResRow {  // a money
    std::int32_t id{};
    std::string name, icon, desc;
    Value formView;  // the ways to it
    FIELDS(HelperResRow, id, name, icon, desc, formView);
};

class HelperConf : public BaseConf {
public:
    HelperConf() : BaseConf("HelperConf") {}
    const Table<TaskTipsRow>& getTaskTips() const { return taskTips_; }
    const TaskTipsRow* getTaskTip(std::int32_t id) const { return taskTips_.find(id); }
    const Table<HelperStrongRow>& getAllStrong() const { return strong_; }
    const Table<HelperLineUpRow>& getAllLineUp() const { return lineUps_; }
    const Table<HelperResRow>& getAllResData() const { return money_; }
    const HelperResRow* getRes(std::int32_t id) const { return get(money_, id); }

private:
    Table<TaskTipsRow> taskTips_{"task_tips"};
    Table<HelperStrongRow> strong_{"helper_strong"};
    Table<HelperLineUpRow> lineUps_{"helper_lineup"};
    Table<HelperResRow> money_{"helper_res"};
};

namespace conf {
HelperConf& Helper();
}
