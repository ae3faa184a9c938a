#include "game/common/battles.hpp"

#include "game/common/loading.hpp"
#include "game/common/tips.hpp"
#include "game/manager/bone_load_mgr.hpp"

void playBattle() {
    if (const FightReport* report = cache::Fight().getFightReport()) return mgr::BoneLoad().loadCache(*report);
    cache::Fight().isClickFight = false;  // there was nobody to fight
    G_LoadingEnd();
}

void battleRefused(int status) {
    cache::Fight().isClickFight = false;
    cache::Fight().fightState = battle_state::none;
    G_TipsError(status);
}
