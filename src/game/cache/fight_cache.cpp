/*
 * Holds the battle that is played and the request that is awaited. Asking notes the reply's id and
 * a state; the matching answer or a lost connection ends the wait, and a failed answer clears the
 * state too. A new level that comes while a state is set is put aside together with that state, to
 * be shown after the battle.
 */
#include "game/cache/fight_cache.hpp"

#include "game/base/events.hpp"
#include "platform/engine.hpp"

FEATURE(cache, Fight, FightCache)

FightCache::FightCache() {
    hear(&FightCache::onLevelUp);
    hear<Answered>([this](const Answered& answer) {
        if (answer.reply == asked_) endAsking(!answer.isDone);
    });
    // With nothing asked for, the battle's data is already here, so the state stays, unless
    // connecting itself has failed.
    hear<ConnectionTrouble>(
        [this](const ConnectionTrouble& trouble) { endAsking(isAsked() || trouble.failedToConnect); });
}

void FightCache::init() {
    data_.reset();
    canJump = isFightPlot = false;
    asked_ = fightState = fightLevelUp = curFightIndex = curCopyFightId = curFightSex = curFightRank = self_sex = 0;
    fightLevelParams = {};
    curFightId = {};
    curFightName = self_name = "";
}

void FightCache::ask(int reply, std::int32_t state) {
    asked_ = reply;
    fightState = state;
}

// Where nothing comes, nothing holds back the next level either.
void FightCache::endAsking(bool nothingComes) {
    asked_ = 0;
    if (nothingComes) fightState = 0;
}

void FightCache::onLevelUp(const LevelUp& change) {
    if (fightState == 0) return;
    fightLevelUp = fightState;
    fightLevelParams = change;
}

void FightCache::setScript(const std::string& name, fight_vs_type type) {
    if (!data_) data_.emplace();
    // The held report is const and may be shared, so a copy is changed: armies and bouts come from
    // the script, the other fields stay.
    FightReport told = data_->report ? *data_->report : FightReport();
    FightReport script = scriptedFight(name);
    told.start = 3;
    told.selfArmy = std::move(script.selfArmy);
    told.targetArmy = std::move(script.targetArmy);
    told.bouts = std::move(script.bouts);
    data_->report = std::make_shared<FightReport>(std::move(told));
    data_->type = type;
    data_->isJump = true;
}

const FightReport& FightCache::newerGuideFightData() {
    // All other battle data is dropped, and the type falls back to the enum's first value, the
    // tutorial.
    data_ = FightData{.report = std::make_shared<FightReport>(scriptedFight("newer"))};
    return *data_->report;
}

FightReport scriptedFight(const std::string& name) {
    const auto report = engine().files().readJson(text("plotfight/", name, ".json"));
    if (!report) print("there is no scripted battle ", name);
    // A missing file gives a default report, so callers need no null check.
    return report ? fromValue<FightReport>(*report) : FightReport();
}
