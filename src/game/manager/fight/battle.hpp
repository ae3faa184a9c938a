#pragma once
// The whole course of one battle, from the intro to the result. It stands on the stage and ends with it.
#include "game/cache/fight_cache.hpp"
#include "game/manager/fight/fight_phase.hpp"
#include "game/manager/fight/fighters.hpp"

class Battle : public Node {
public:
    Battle(BattleStage& stage, const FightData& data);

    void begin();
    void jump();  // the rest at once
    Fighters& fighters() const { return fighters_; }

private:
    template <class Phase, class... Arguments>
    Phase& next(Arguments&&... arguments) {
        Phase* phase = add<Phase>(std::forward<Arguments>(arguments)...);
        phase_ = phase;
        return *phase;
    }

    void enterArmies();
    void combatProcess();
    void addplayer(std::vector<ArmyEntry> entries);
    void applyRest();
    void listEnd();
    static void tutorialEnd();
    std::int32_t modelOf(const ArmyEntry& entry) const;

    BattleStage& stage_;
    const std::shared_ptr<const FightReport> report_;  // shared with the cache, and never written
    const bool greatFigures_;
    Fighters& fighters_;
    Ref<FightPhase> phase_;
    std::size_t curCursor_{};  // the next bout
    bool over_{};              // nothing more is played
};
