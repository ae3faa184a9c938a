#pragma once
// Who waits on the stages of the campaign.
#include "message/stage_row.hpp"
#include "server/server.hpp"

LineUp opponentsAt(const GameServer& server, const StageRow& stage);
