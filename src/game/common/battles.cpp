/*
 * Passes the cached battle report on to the loader of the figures.
 */
#include "game/common/battles.hpp"

#include "game/common/loading.hpp"
#include "game/manager/bone_load_mgr.hpp"

bool isOnItsWay() { return cache::Fight().isAsked() || mgr::BoneLoad().isLoading(); }

void playBattle() {
    if (const FightReport* report = cache::Fight().getFightReport()) return mgr::BoneLoad().loadCache(*report);
    // Without a report nothing gets loaded, so the state and the overlay are cleared here.
    cache::Fight().fightState = battle_state::none;  // there was nobody to fight
    G_LoadingEnd();
}
