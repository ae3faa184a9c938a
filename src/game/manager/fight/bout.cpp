/*
 * Plays one turn: damage from buffs, story steps if there are any, then the targets in batches.
 * nextBatch picks the hits and sends them to strike, or straight to smitten when there is no
 * fighter or no skill. smitten applies each hit once, and the last one of a batch leads to
 * batchLanded. checkNextSkill brings the two threads together, the hits and the fighter's own
 * action, and only when both are over does combatStep go on. giveUp lands what is left with its
 * reactions, while settle only applies the damage.
 */
#include "game/manager/fight/bout.hpp"

#include <numeric>

#include "game/conf/cards_conf.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/manager/fight/anger_cut_in.hpp"
#include "game/manager/sound_mgr.hpp"

namespace {

constexpr double breath = 0.05, breathAfterBuffs = 0.8, usualDelay = 0.3;
constexpr std::int32_t criticalEffect = 404175, blockEffect = 404176;
constexpr std::int32_t flash = 7, dodgeBlur = 10;
constexpr float flashTime = 0.1F, dodgeTime = 0.36F;

// Keys that say something of slots, not of the one who acts.
std::map<std::int32_t, std::int64_t> besideSkill(const BoutRecord& record) {
    // The keys are sorted, so this takes those below 1000: 999 is in, 1000 is not.
    return {record.buffHurt.begin(), record.buffHurt.lower_bound(1000)};
}

bool countsForCombo(const TargetEntry& entry) {
    return std::any_of(entry.hurts.begin(), entry.hurts.end(), [](const auto& hurt) {
        // Relies on the codes from damage to critical lying side by side; a code put between them
        // would count as well.
        return hurt.first >= hurt_code::damage && hurt.first <= hurt_code::critical && hurt.second > 0;
    });
}

}  // namespace

// The record is held by reference, so it must outlive the bout.
Bout::Bout(BattleStage& stage, Fighters& fighters, const BoutRecord& record, std::function<void()> then)
    : FightPhase(std::move(then)),
      stage_(stage),
      fighters_(fighters),
      record_(record),
      skillInfo_(conf::Skill().getInfoById(record.skillId)),
      slot_(fighters.acting(record.atk)),
      landed_(record.targets.size()),
      beside_(besideSkill(record)) {}

void Bout::begin() {
    stage_.updateHuiHe(record_.bout);
    const bool hurt = fighters_.hurtBuff(slot_, record_.buffHurt);
    // The buffs may have taken the fighter's last life, so deaths are dealt with before the turn
    // goes on.
    if (atkTar() && atkTar()->life().cur <= 0) fighters_.checkDeath(mine([this] { guideStep(0); }));
    else if (!record_.guide.empty()) guideStep(0);
    else after(hurt ? breathAfterBuffs : breath, [this] { combatStep(); });
}

// --- from batch to batch ---

void Bout::combatStep() {
    if (curStep_ < record_.targets.size()) return nextBatch();
    passTurn();
    end();
}

void Bout::nextBatch() {
    progress();
    const std::size_t left = record_.targets.size() - curStep_;
    // Five targets with a skill_num of 2 make batches of 2, 2 and 1; without a skill all are
    // struck together. At least 1, or curStep_ would never move on.
    const auto most = static_cast<std::size_t>(skillInfo_ ? std::max(1, skillInfo_->skill_num) : left);
    Hits hits(std::min(left, most));
    std::iota(hits.begin(), hits.end(), curStep_);
    // Moves on before the hits land, so during the last batch it already equals the number of
    // targets. skillActionEnd knows the last batch by this.
    curStep_ += hits.size();
    fightCount_ = hits.size();
    hitsEnd_ = false;
    acting_ = Acting::none;
    shakeState_ = true;
    onceHit_ = totalHit_ = 0;
    totalHurt_ = 0;

    const BattleUnit* unit = atkTar();
    if (!unit || !skillInfo_) return smitten(hits);
    if (skillInfo_->anger >= 0) return strike(hits, false);
    // A negative anger is a price, taken before the blow; a positive one is a gain and waits for
    // passTurn.
    fighters_.updateAnger(slot_, skillInfo_->anger);
    if (const std::string& cry = conf::Card().getSpeak(unit->getCardId()); !cry.empty()) mgr::Sound().playSound(cry);
    if (!fighters_.announced(slot_)) return strike(hits, false);
    playAngerCutIn(stage_, *unit, skillInfo_->skill_name_img, mine([this, hits] { strike(hits, true); }));
}

void Bout::batchLanded() {
    stage_.delBlackScene();
    after(skillInfo_ ? skillInfo_->delay.value_or(usualDelay) : usualDelay, [this] {
        back();
        fighters_.checkDeath(mine([this] {
            // Set only after the deaths are dealt with, since checkNextSkill does nothing before
            // it.
            hitsEnd_ = true;
            checkNextSkill();
        }));
    });
}

void Bout::skillActionEnd() {
    BattleUnit* unit = atkTar();
    // Uses the order of Acting: none and acts may still end, while ends and over have done so.
    if (!unit || acting_ >= Acting::ends) return;
    acting_ = Acting::ends;
    progress();
    unit->playAction(player_action::back_fall);
    if (curStep_ == record_.targets.size()) passTurn();
    stage_.plateShake(slot_, mine([this] {
                          if (atkTar()) atkTar()->playAction(player_action::idle);
                          acting_ = Acting::over;
                          checkNextSkill();
                      }));
}

// Once, however many batches there were. Who had no targets could not act.
void Bout::passTurn() {
    // Reached from skillActionEnd and again from combatStep, so the first call has to shut out the
    // second.
    if (std::exchange(passed_, true)) return;
    fighters_.updateBuff(slot_, 1);
    if (record_.targets.empty()) return;
    fighters_.addFightBuff(slot_, record_.buffs, 2);
    if (skillInfo_ && skillInfo_->anger > 0) fighters_.updateAnger(slot_, skillInfo_->anger);
}

void Bout::checkNextSkill() {
    if (!hitsEnd_) return;
    // Called when the hits are over and again when the fighter is back; the later call goes on. In
    // acts or ends it just waits for that second call, and in none it starts the ending itself.
    if (!atkTar() || acting_ == Acting::over) combatStep();
    else if (acting_ == Acting::none) skillActionEnd();
}

void Bout::giveUp() {
    print("bout ", record_.bout, " got stuck");
    back();
    acting_ = Acting::over;
    // No further batch may start, so all open hits become one last batch. With 5 targets and 3
    // landed, fightCount_ is 2, and smitten passes over the 3.
    curStep_ = record_.targets.size();
    fightCount_ = static_cast<std::size_t>(std::count(landed_.begin(), landed_.end(), false));
    // smitten returns early when nothing is new, so it would not lead on from here.
    if (fightCount_ == 0) return combatStep();
    Hits all(landed_.size());
    std::iota(all.begin(), all.end(), 0);
    smitten(all);
}

void Bout::settle() {
    // Neither buffs nor reactions are applied, and landed_ is not updated, so a second call would
    // hurt the same targets again.
    for (std::size_t hit = 0; hit < landed_.size(); ++hit)
        if (!landed_[hit]) fighters_.hurt(record_.targets[hit]);
}

// --- hits ---

void Bout::smitten(const Hits& hits) {
    bool critical = false, healed = false;
    std::size_t count = 0;
    int struck = 0;
    for (std::size_t hit : hits) {
        // Several events may name the same hit, but its damage counts once.
        if (landed_[hit]) continue;
        landed_[hit] = true;
        ++count;
        const TargetEntry& entry = record_.targets[hit];
        const Fighters::Hit outcome = fighters_.hurt(entry);
        fighters_.addBuff(entry);
        totalHurt_ += outcome.damage;
        struck += countsForCombo(entry) && isOpponent(entry.tar) != isOpponent(slot_);
        critical |= outcome.result == hit_result::critical;
        healed |= outcome.result == hit_result::healed;
        react(entry.tar, outcome.result);
    }
    // Without a new hit the batch must not be closed a second time.
    if (count == 0) return;
    progress();
    // Goes down before tellCombo and the check below, which both take 0 for the end of the batch.
    // The minimum keeps the unsigned count from wrapping.
    fightCount_ -= std::min(count, fightCount_);
    shake(critical);
    if (!healed) tellCombo(struck);
    totalHurt_ += fighters_.hurtOtherTar(beside_);
    if (fightCount_ == 0) batchLanded();
}

void Bout::react(std::int32_t slot, hit_result result) {
    BattleUnit* unit = fighters_.get(slot);
    if (!unit || result == hit_result::none) return;
    const auto play = [&](std::int32_t effect, std::int32_t animation = 0) {
        stage_.playEffect({.id = effect, .from = unit, .playIndex = static_cast<std::size_t>(animation)});
    };
    const bool above = isOpponent(slot);
    const auto move = [&](std::int32_t action) {
        if (slot != slot_) unit->playAction(action);  // who strikes itself goes on with what it does
    };
    // A dodge shows neither an effect nor a flash. Of the others, a critical or blocked hit shows
    // its own effect in place of the skill's, which needs exactly two numbers: effect and
    // animation.
    if (result == hit_result::dodge) {
        move(above ? 1025 : 1026);
        return unit->showFilter(dodgeBlur, dodgeTime);
    }
    if (result == hit_result::critical) play(criticalEffect);
    else if (result == hit_result::blocked) play(blockEffect);
    else if (skillInfo_ && skillInfo_->smitten_effect.size() == 2)
        play(skillInfo_->smitten_effect[0], skillInfo_->smitten_effect[1]);
    // A healed fighter gets the effect but does not recoil or flash.
    if (result == hit_result::healed) return;
    move(above ? 1006 : 1007);
    unit->showFilter(flash, flashTime);
}

// Once for each batch.
void Bout::shake(bool critical) {
    const std::int32_t type = skillInfo_ ? skillInfo_->shake_type : 0;
    // With type 0 an ordinary hit leaves the shake due, so a critical one later in the batch can
    // still use it.
    if (!shakeState_ || (!type && !critical)) return;
    shakeState_ = false;
    if (type > 1) stage_.shakeScene2();
    else stage_.shakeScene();
}

void Bout::tellCombo(int struck) {
    totalHit_ += struck;
    // The end of the batch tells both totals and sets them to zero. Before that, with an onceHit_
    // of 3, the count is told at 3, 6 and so on; an onceHit_ of 0 is kept away from the division.
    if (fightCount_ == 0) stage_.multiHit(std::exchange(totalHit_, 0), std::exchange(totalHurt_, 0));
    else if (onceHit_ > 0 && totalHit_ % onceHit_ == 0) stage_.multiHit(totalHit_);  // everybody has had the next one
}
