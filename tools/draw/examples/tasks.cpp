#include "game/screens/tasks.hpp"
#include "game/base/ui_text.hpp"
#include "game/screens/shared.hpp"

#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::TASK, [] { return TaskHint{}; }},
    {view::TASK_GET_HY,
     [] {
         return ChestSeen{ChestSeen::waiting, {{221051006, 20}}, uiText("RES_GG_83", {30})};
     }},
};

}  // namespace
