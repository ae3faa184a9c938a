#pragma once
// Something that is to be done: how far it is, and the button that leads on.
#include <functional>
#include <string>

#include "platform/node.hpp"

struct TaskShown {
    enum State : std::int32_t { underWay, done, claimed };
    State state{};
    std::string picture, words;
    std::int64_t pass{}, total{};
    std::function<void()> claim, go;
};
void showTask(Node& row, const TaskShown& task);  // in a <TaskRow>
