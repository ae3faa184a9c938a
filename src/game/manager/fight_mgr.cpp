#include "game/manager/fight_mgr.hpp"

FEATURE(mgr, Fight, FightMgr)

FightMgr::FightMgr() = default;
void FightMgr::enterFight(BattleStage&) {}
void FightMgr::jumpFight() {}
void FightMgr::dispose() {}
void FightMgr::setPlayersName(bool) {}
BattleUnit* FightMgr::getPlayer(std::int32_t) const { return nullptr; }
