#pragma once
// An anger skill fills the screen: the fighter rises out of the dark, and the skill's name flies past.
#include "game/things/battle_stage.hpp"

void playAngerCutIn(BattleStage& stage, std::int32_t model, const std::string& skillName, std::function<void()> then);
