/*
 * Finds the current level task from the player's property ATT_40793 and opens its screen, unless a
 * guide is open or no task is left.
 */
#include "game/common/level_task.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/main.hpp"
#include "message/rules/constants.hpp"
#include "message/welcome.hpp"

const LimitLevRow* levelTask() { return levelTaskAfter(cache::Player().getProperty(property_index::ATT_40793)); }

void openLevelTask() {
    const ViewMgr& views = mgr::ViewMgr();
    const bool isLed = views.isOpen(view::GUIDE_VIEW) || views.isOpen(view::GUIDE_VIEW2);
    if (!isLed && levelTask()) goTo(view::LEVEL_TASK);
}

void showLevelTask() {
    // Equal, not at least: at higher levels it no longer opens by itself.
    if (cache::Player().getLevel() == gate("levelview").integer()) openLevelTask();
}
