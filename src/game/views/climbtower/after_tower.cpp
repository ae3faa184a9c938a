// What follows a battle in the tower.
#include "game/cache/tower_cache.hpp"
#include "game/common/after_battle.hpp"
#include "game/common/navigation.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/climbtower.hpp"

namespace {

// Leads the player from a finished tower battle back to the main scene and reopens the tower
// there, with the elite view on top after an elite battle and the guide started after a win.
constexpr int trialsPage = 5;

void backToTower(const FightData& battle, bool won) {
    backToMain([elite = battle.type == fight_vs_type::towerElite, won](BaseScene& main) {
        if (mgr::ViewMgr().isBuilt(view::FUNBENVIEW)) main.changePageView(trialsPage);
        // If the tower cannot be shown, neither the elite view nor the guide may follow.
        if (!main.changeView(0, &view::CLIMB_TOWER)) return;
        if (elite) mgr::ViewMgr().showView(view::TOWER_ELITE, EliteChosen{cache::Tower().cur_eliteId});
        if (won) mgr::Guide().startGuide();
    });
}

AFTER_BATTLE(tower, {.leave = backToTower})
AFTER_BATTLE(towerElite, {.leave = backToTower})

}  // namespace
