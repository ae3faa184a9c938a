#pragma once
// Who sits where in the championship.
#include "message/record.hpp"
#include "server/server.hpp"

std::optional<Id64> finalistAt(GameServer& server, std::int32_t seat);
