#pragma once
// The screens that open by themselves when the server has told of something to celebrate, and what they take.
#include "game/screens/activities.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/vip.hpp"

struct LevelUp;

void showLevelUp(const LevelUp& change);  // not in a battle, whose last screen shows it
void showPowerChange(PowerChange change);

void showVip(VipReached reached);

void showMonthCards(MonthCardsWon won);

void showMasters(const PackItem& before, const PackItem& now);
