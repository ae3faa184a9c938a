/*
 * Keeps a fighter's life, anger and slot, and turns its place on the field into a draw depth.
 */
#include "game/things/battle_unit.hpp"

namespace {

constexpr int standing = 10000, center = 9990, aboveDarkness = 20000, top = 30000, mostAnger = 9;

}

void BattleUnit::setInfo(const ArmyEntry& entry) {
    life_ = {entry.hp(), entry.maxHp};
    anger_ = entry.maxMp;
    slot_ = entry.index;
}

BattleUnit::Life BattleUnit::hurt(std::int64_t amount) {
    constexpr std::int64_t most = 1'000'000'000'000'000;
    // Both operands are clamped first, so the subtraction can't overflow. Healing stops at the
    // total, but a loss has no floor at 0: 100 left of 500, hurt by 250, gives -150.
    life_.cur = std::min(std::clamp(life_.cur, -most, most) - std::clamp(amount, -most, most), life_.total);
    return life_;
}

std::int32_t BattleUnit::updateAnger(std::int32_t change) {
    anger_ = static_cast<std::int32_t>(std::clamp<std::int64_t>(std::int64_t{anger_} + change, 0, mostAnger));
    angerChanged();
    return anger_;
}

void BattleUnit::setPos(Point place) {
    setPosition(place);
    gotoBottom();
}
void BattleUnit::gotoBottom() { setDepth(standing - static_cast<int>(position().y)); }
void BattleUnit::gotoCenter() { setDepth(center); }
void BattleUnit::gotoUpBlack() { setDepth(standing - static_cast<int>(position().y) + aboveDarkness); }
void BattleUnit::gotoTop() { setDepth(top); }
