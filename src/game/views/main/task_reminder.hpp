#pragma once
// Now and then a note slides onto the main screen: something can be done today.
#include "platform/widgets.hpp"

class TaskReminder {
public:
    explicit TaskReminder(Node& panel);
    void tick();  // each second

    static std::vector<std::int32_t> due();  // what could be done now, by row of `task_tips`

private:
    void choose(const std::vector<std::int32_t>& rows);
    void slideIn();

    Ref<> panel_;
    float home_;
    std::int32_t taskType_{};  // none yet
    int untilNext_{};
};
