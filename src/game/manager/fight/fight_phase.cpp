#include "game/manager/fight/fight_phase.hpp"

namespace {
constexpr double patience = 6;  // skills are silent for three seconds at most
}

void FightPhase::end() {
    if (over_) return;
    const auto then = std::move(then_);
    remove();
    then();
}

void FightPhase::progress() {
    patience_ = after(patience, [this] { giveUp(); });
}
