#pragma once
// An anger skill fills the screen: the fighter bursts into the picture, and the skill's name is written over it.
#include "game/things/battle_stage.hpp"

std::shared_ptr<Node> angerCutIn(std::int32_t model, std::int32_t slot, const std::string& skillName);
void playAngerCutIn(BattleStage& stage, const BattleUnit& unit, const std::string& skillName,
                    std::function<void()> then);
