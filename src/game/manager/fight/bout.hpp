#pragma once
// One turn of the battle: a fighter uses a skill. Its targets are struck in batches, and a batch is over when all of
// its hits have landed and the fighter stands at its place again.
#include "game/manager/fight/fight_phase.hpp"
#include "game/manager/fight/fighters.hpp"

struct EffectRow;
struct GuideRow;
struct SkillRow;

class Bout : public FightPhase {
public:
    Bout(BattleStage& stage, Fighters& fighters, const BoutRecord& record, std::function<void()> then);

    void begin();
    void settle() override;

private:
    using Hits = std::vector<std::size_t>;  // places in the record's targets
    using Then = std::function<void()>;

    void giveUp() override;

    // --- what a story puts before the action ---
    void guideStep(std::size_t place);
    void playGuide(const GuideRow& row, const Then& next);
    void playEvolution(const Value& cards, const Then& next);
    void playSight(std::int32_t effect, const Then& next);
    void playFilm(const std::string& movie, const Then& next);

    // --- from batch to batch ---
    void combatStep();
    void nextBatch();
    void strike(const Hits& hits, bool afterCutIn);
    void batchLanded();
    void back();
    void skillActionEnd();
    void passTurn();
    void checkNextSkill();

    // --- the skill's chain of effects ---
    void effectTrigger(const Hits& hits, std::int32_t effect, bool afterCutIn);
    bool dash(const Hits& hits, const EffectRow& row);
    void moveToPrepare(Point to, bool going, Then arrived);
    void darken(const Hits& hits, const EffectRow& row);
    void effectAction(const Hits& hits, const EffectRow& row);
    Hits hitsOfGroup(const Hits& hits, const EffectRow& row);
    void effectPlay(const Hits& hits, const EffectRow& row);
    void show(const EffectRow& row, BattleUnit* from, const Hits& hits, std::function<void(const std::string&)> heard);
    void triggerCallFunc(const std::string& event, const Hits& hits, const EffectRow& row);
    void hitAction(const Hits& hits, bool up);

    // --- hits ---
    void smitten(const Hits& hits);
    void react(std::int32_t slot, hit_result result);
    void shake(bool critical);
    void tellCombo(int struck);

    BattleUnit* atkTar() const { return fighters_.get(slot_); }
    BattleUnit* targetOf(std::size_t hit) const { return fighters_.get(record_.targets[hit].tar); }
    BattleTargets targetsOf(const Hits& hits) const;

    BattleStage& stage_;
    Fighters& fighters_;
    const BoutRecord& record_;
    const SkillRow* skillInfo_;
    const std::int32_t slot_;

    std::vector<bool> landed_;                     // by place
    std::map<std::int32_t, std::int64_t> beside_;  // what happens beside the skill, as long as it has not
    std::size_t curStep_{};                        // the first target of the next batch
    bool passed_{};                                // the turn

    // Of the batch.
    std::size_t fightCount_{};  // hits that are still to land
    bool hitsEnd_{};
    enum class Acting { none, acts, ends, over } acting_{};  // what the fighter does. An action tells of its end
    bool skillMove_{}, shakeState_{};                        // it has dashed away; the shake is still due
    std::size_t multiIndex_{1};                              // of several hits on each target: the next one
    int onceHit_{};                                          // how many targets get it
    int totalHit_{};
    std::int64_t totalHurt_{};
};
