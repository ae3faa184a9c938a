/*
 * Drives a battle through one phase at a time: the intro, the arrival of both armies, the bouts of
 * the report and the result. Arrivals and bouts end by calling combatProcess, which starts the
 * next one or, after the last, listEnd. jump breaks this chain: it settles the running phase and,
 * outside the tutorial, applies the remaining bouts unseen before the result.
 */
#include "game/manager/fight/battle.hpp"

#include "game/base/events.hpp"
#include "game/common/battle_mode.hpp"
#include "game/conf/cards_conf.hpp"
#include "game/manager/fight/arrival.hpp"
#include "game/manager/fight/bout.hpp"
#include "game/manager/net_mgr.hpp"

namespace {

// The opponents are taken by value, so the shared report stays as it is.
std::vector<ArmyEntry> opponentsFirst(std::vector<ArmyEntry> opponents, const std::vector<ArmyEntry>& own) {
    opponents.insert(opponents.end(), own.begin(), own.end());
    return opponents;
}

}  // namespace

Battle::Battle(BattleStage& stage, const FightData& data)
    : stage_(stage),
      report_(data.report ? data.report : std::make_shared<FightReport>()),
      greatFigures_(modeOf(data).greatFigures),
      fighters_(*add<Fighters>(stage)) {}

void Battle::begin() {
    auto& intro = next<FightPhase>([this] { enterArmies(); });
    stage_.fightStart(*report_, intro.ending());
}

void Battle::enterArmies() {
    stage_.addBottomPlate(report_->targetArmy, report_->selfArmy);
    const auto enter = [this](const ArmyEntry& entry, const auto& entered) {
        BattleUnit& unit = fighters_.enter(entry, modelOf(entry), entered);
        if (isOpponent(entry.index)) unit.thingScale();
    };
    next<Arrival>(fighters_, opponentsFirst(report_->targetArmy, report_->selfArmy), enter, [this] {
        combatProcess();
    }).begin();
}

// Great bosses are shown as an effect, not as a card.
std::int32_t Battle::modelOf(const ArmyEntry& entry) const {
    const std::int32_t effect = greatFigures_ && isOpponent(entry.index) ? conf::Card().getEffect(entry.mid) : 0;
    return effect ? effect : Fighters::modelOf(entry.mid);
}

void Battle::combatProcess() {
    if (curCursor_ == report_->bouts.size()) return listEnd();
    // The cursor moves on before the phase starts. With bout 2 of 5 running it is 2, so on a jump
    // the phase settles bout 2 itself and applyRest takes bouts 3 to 5.
    const BoutRecord& record = report_->bouts[curCursor_++];
    if (!record.player.empty()) return addplayer(record.player);
    next<Bout>(stage_, fighters_, record, [this] { combatProcess(); }).begin();
}

void Battle::addplayer(std::vector<ArmyEntry> entries) {
    // Stable, so that within each side the report's order is kept.
    std::stable_partition(entries.begin(), entries.end(),
                          [](const ArmyEntry& entry) { return isOpponent(entry.index); });
    const auto enter = [this](const ArmyEntry& entry, const auto& entered) {
        stage_.updatePlate(entry);
        fighters_.enter(entry, Fighters::modelOf(entry.mid), entered).thingScale();
    };
    next<Arrival>(fighters_, std::move(entries), enter, [this] { combatProcess(); }).begin();
}

void Battle::listEnd() {
    // Plays the bouts again and again. Without the check for an empty list, combatProcess and
    // listEnd would call each other forever.
    if (vars().fight_test && !report_->bouts.empty()) {
        curCursor_ = 0;
        return combatProcess();
    }
    over_ = true;
    if (vars().fight_guide) tutorialEnd();
    else stage_.fightResult();
}

void Battle::tutorialEnd() {
    // Cleared first, so that whoever hears the news finds the tutorial over.
    vars().fight_guide = false;
    announce(NewerFightOver{});
}

// --- skip ---

void Battle::jump() {
    // A second jump, or one after the last bout, does nothing.
    if (std::exchange(over_, true)) return;
    fighters_.setQuiet();
    if (phase_) {
        // The phase alone knows which hits have landed, so it must settle before it is removed.
        phase_->settle();
        phase_->remove();
    }
    if (vars().fight_guide) return tutorialEnd();
    stage_.fightJump();
    stage_.delBlackScene();
    applyRest();
    auto& farewell = next<FightPhase>([this] { stage_.fightResult(); });
    fighters_.checkDeath(farewell.ending());
}

// Who would still have entered is not seen any more, but whose place they take is gone.
void Battle::applyRest() {
    for (; curCursor_ < report_->bouts.size(); ++curCursor_) {
        const BoutRecord& record = report_->bouts[curCursor_];
        for (const ArmyEntry& entry : record.player) fighters_.kill(entry.index);
        // As in combatProcess, a record with entries is an arrival only, and its other fields are
        // not applied.
        if (!record.player.empty()) continue;
        fighters_.hurtBuff(fighters_.acting(record.atk), record.buffHurt);
        for (const TargetEntry& entry : record.targets) fighters_.hurt(entry);
    }
}
