#include "game/cache/fight_cache.hpp"

#include "game/base/events.hpp"
#include "platform/engine.hpp"

FEATURE(cache, Fight, FightCache)

FightCache::FightCache() {
    hear(&FightCache::onLevelUp);
    hear<ConnectionTrouble>([this](const ConnectionTrouble& trouble) {
        isClickFight = false;
        if (trouble.failedToConnect) fightState = 0;
    });
}

void FightCache::init() {
    data_.reset();
    setting = {};
    isClickFight = canJump = isFightPlot = false;
    fightState = fightLevelUp = curFightIndex = curCopyFightId = curFightSex = curFightRank = 0;
    fightLevelParams = {};
    curFightId = {};
    curFightName = self_name = "";
}

void FightCache::onLevelUp(const LevelUp& change) {
    if (fightState == 0) return;
    fightLevelUp = fightState;
    fightLevelParams = change;
}

void FightCache::setScript(const std::string& name, fight_vs_type type, FightSetting ofMode) {
    if (!data_) data_.emplace();
    FightReport told = data_->report ? *data_->report : FightReport();
    FightReport script = scriptedFight(name);
    told.start = 3;
    told.selfArmy = std::move(script.selfArmy);
    told.targetArmy = std::move(script.targetArmy);
    told.bouts = std::move(script.bouts);
    data_->report = std::make_shared<FightReport>(std::move(told));
    data_->type = type;
    data_->isJump = true;
    setting = std::move(ofMode);
}

const FightReport& FightCache::newerGuideFightData() {
    setting = {};
    data_ = FightData{.report = std::make_shared<FightReport>(scriptedFight("newer"))};
    return *data_->report;
}

FightReport scriptedFight(const std::string& name) {
    const auto report = engine().files().readJson(text("plotfight/", name, ".json"));
    if (!report) print("there is no scripted battle ", name);
    return report ? fromValue<FightReport>(*report) : FightReport();
}
