#include "game/cache/fight_cache.hpp"

#include "game/base/events.hpp"

FEATURE(cache, Fight, FightCache)

FightCache::FightCache() {
    hearings_.push_back(hear<LevelUp>([this](const LevelUp& change) { onLevelUp(change); }));
    hearings_.push_back(hear<ConnectionTrouble>([this](const ConnectionTrouble& trouble) {
        isClickFight = false;
        if (trouble.failedToConnect) fightState = 0;
    }));
}

void FightCache::init() {
    isClickFight = false;
    fightState = fightLevelUp = 0;
    fightLevelParams = {};
}

void FightCache::onLevelUp(const LevelUp& change) {
    if (fightState == 0) return;
    fightLevelUp = fightState;
    fightLevelParams = change;
}
