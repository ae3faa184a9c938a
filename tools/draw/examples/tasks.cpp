#include "game/screens/tasks.hpp"
#include "game/base/ui_text.hpp"
#include "game/screens/shared.hpp"

#include "tools/draw/draw.hpp"

namespace {

std::any chest() { return ChestSeen{ChestSeen::waiting, {{221051006, 20}}, uiText("RES_GG_83", {30}), [] {}}; }
std::any closedChest() { return ChestSeen{ChestSeen::closed, {{221051006, 20}}, uiText("RES_GG_83", {30})}; }

const Example examples[] = {
    {view::TASK, [] { return TaskHint{}; }}, {view::TASK_GET_HY, chest},          {view::GUIILD_REWARAD, closedChest},
    {view::GUILD_TASK_GET, chest},           {view::GUILD_REDBAG_WELFARE, chest}, {view::DEVOURREWARD, chest},
    {view::LUCKY_STAR_AWARD, chest},         {view::LUCKY_STAR_AWARD2, chest},    {view::LUCKY_STAR_AWARD3, chest},
};

}  // namespace
