#pragma once
// An anger skill fills the screen: the fighter bursts into the picture, and the skill's name is written over it.
#include "game/things/battle_stage.hpp"

void playAngerCutIn(BattleStage& stage, const BattleUnit& unit, const std::string& skillName,
                    std::function<void()> then);
