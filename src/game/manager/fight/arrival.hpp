/*
 * Declares a phase of the fight that empties the places, calls Enter for each entry and is over
 * when all of them have called entered.
 */
#pragma once
// Fighters enter the field. Who stands in their places falls first.
#include "game/manager/fight/fight_phase.hpp"
#include "game/manager/fight/fighters.hpp"

class Arrival : public FightPhase {
public:
    using Enter = std::function<void(const ArmyEntry& entry, const std::function<void()>& entered)>;
    Arrival(Fighters& fighters, std::vector<ArmyEntry> entries, Enter enter, std::function<void()> then);

    void begin();

private:
    void appear();
    void giveUp() override;

    Fighters& fighters_;
    const std::vector<ArmyEntry> entries_;
    const Enter enter_;
    // Initialised from the size of entries_, so it must stay declared after it.
    std::size_t outside_;
    bool appeared_{};
};
