/*
 * Clears the places of the new fighters, then lets them all enter and ends when the last one has
 * reported. giveUp starts the entering if that has not happened yet, and otherwise ends the phase.
 */
#include "game/manager/fight/arrival.hpp"

Arrival::Arrival(Fighters& fighters, std::vector<ArmyEntry> entries, Enter enter, std::function<void()> then)
    : FightPhase(std::move(then)),
      fighters_(fighters),
      entries_(std::move(entries)),
      enter_(std::move(enter)),
      outside_(entries_.size()) {}

void Arrival::begin() {
    for (const ArmyEntry& entry : entries_) fighters_.kill(entry.index);
    fighters_.checkDeath(mine([this] { appear(); }));
}

void Arrival::appear() {
    progress();
    appeared_ = true;
    // With no entries nobody would report and bring the count to zero.
    if (entries_.empty()) return end();
    for (const ArmyEntry& entry : entries_)
        enter_(entry, mine([this] {
                   if (--outside_ == 0) end();
               }));
}

void Arrival::giveUp() {
    if (appeared_) end();
    else appear();
}
