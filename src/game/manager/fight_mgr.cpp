/*
 * Puts the cached battle on the stage as a `Battle` node and passes calls on to it; while none is
 * held, they do nothing or give null.
 */
#include "game/manager/fight_mgr.hpp"

#include "game/manager/bone_load_mgr.hpp"
#include "game/manager/fight/battle.hpp"

FEATURE(mgr, Fight, FightMgr)

FightMgr::FightMgr() {
    hear<EnterNewerFight>([](const auto&) {
        vars().fight_guide = true;
        mgr::BoneLoad().loadCache(cache::Fight().newerGuideFightData());
    });
}

void FightMgr::enterFight(BattleStage& stage) {
    dispose();
    const FightData* data = cache::Fight().getData();
    // Without cached data an empty battle is begun.
    battle_ = stage.add<Battle>(stage, data ? *data : FightData());
    battle_->begin();
}

void FightMgr::jumpFight() {
    if (battle_) battle_->jump();
}

void FightMgr::dispose() {
    if (!battle_) return;
    // The figures are reached through the battle, so they go before it is let go.
    battle_->fighters().clear();
    battle_->remove();
    battle_ = {};
}

void FightMgr::setPlayersName(bool visible) {
    if (battle_) battle_->fighters().each([&](BattleUnit& unit) { unit.setNameState(visible); });
}

BattleUnit* FightMgr::getPlayer(std::int32_t slot) const { return battle_ ? battle_->fighters().get(slot) : nullptr; }
