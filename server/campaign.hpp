#pragma once
// The stages of the campaign: who waits there, and what has been won.
#include "message/stage_row.hpp"
#include "server/server.hpp"

LineUp opponentsAt(const GameServer& server, const StageRow& stage, double share = 1);  // of their whole strength
LineUp bossAlone(const GameServer& server, ItemId card, std::int32_t level);            // of those who fight it
void winUpTo(Player& player, std::int32_t stage);  // with all stars, for those who don't start at the beginning
