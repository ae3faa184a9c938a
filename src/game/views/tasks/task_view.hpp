#pragma once
// The tasks of the day, the next to be claimed first, and the chests for its activity.
#include "game/manager/view.hpp"
#include "game/screens/tasks.hpp"
#include "message/tasks.hpp"

class TaskView : public BaseView {
public:
    void init() override;

private:
    void setData();
    void setOnlyFirger(const TaskHint&);
    void showHeld();
    void goToPartners();

    void initHuoyue();

    void fill(Node& row, const TaskEntry& entry);
    void goWhereItIsDone(std::int32_t id);

    std::vector<TaskEntry> tasks_;
    TableView* list_{};
};
