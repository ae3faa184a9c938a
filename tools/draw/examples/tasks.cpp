/*
 * Shares three sample chests among the reward views of several features, so a change to one shows
 * in every view that uses it: chest serves four of them, starChest three and closedChest one.
 */
#include "game/screens/tasks.hpp"
#include "game/base/ui_text.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/lucky_star.hpp"
#include "game/screens/science_core.hpp"
#include "game/screens/shared.hpp"

#include "tools/draw/draw.hpp"

namespace {

std::any chest() {
    // The empty callback stands where collecting would be, so nothing is collected.
    return ChestSeen{ChestSeen::waiting, {{221051006, 20}}, uiText("RES_GG_83", {30}), [] {}};
}
std::any starChest() {
    return ChestSeen{
        ChestSeen::waiting, {{221051001, 30000}, {221064001, 2}}, uiText("ACTIVE_LUCK_STAR_8", {5}), [] {}};
}
// Same content and text as chest, but in the closed state and without a callback.
std::any closedChest() { return ChestSeen{ChestSeen::closed, {{221051006, 20}}, uiText("RES_GG_83", {30})}; }

const Example examples[] = {
    {view::TASK, [] { return TaskHint{}; }}, {view::TASK_GET_HY, chest},           {view::GUIILD_REWARAD, closedChest},
    {view::GUILD_TASK_GET, chest},           {view::GUILD_REDBAG_WELFARE, chest},  {view::DEVOURREWARD, chest},
    {view::LUCKY_STAR_AWARD, starChest},     {view::LUCKY_STAR_AWARD2, starChest}, {view::LUCKY_STAR_AWARD3, starChest},
};

}  // namespace
