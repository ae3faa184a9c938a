#include "game/screens/tasks.hpp"

#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::TASK, [] { return TaskHint{}; }},
    {view::TASK_GET_HY,
     [] {
         return ChestSeen{2, ChestSeen::waiting};
     }},
};

}  // namespace
