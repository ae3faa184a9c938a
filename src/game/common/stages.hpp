#pragma once
// The way into a stage of the campaign: from the map, from the screen that describes it, and on a trip for a material.
#include "message/campaign.hpp"

// Tells the player what stands in the way: stamina, or the battles of the day, which he can buy anew. Otherwise its
// story is told, if it has one, and the battle begins, or the screen about the stage opens.
enum class Entering { asTheStageSays, byItsScreen };
bool enterStage(const std::shared_ptr<StageEntry>& stage, Entering how = Entering::asTheStageSays);

void fightStage(const StageEntry& stage);
void offerFreshStart(const StageEntry& stage);  // of its battles today
