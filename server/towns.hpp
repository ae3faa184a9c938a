#pragma once
// The towns of the server list. All of them are this server: whoever is met abroad lives here, and comes from there.
#include "message/team_side.hpp"
#include "server/server.hpp"

struct Town {
    std::string name;
    std::int32_t state{};  // 0 new, 1 busy, 2 in repair, 3 opens later, 4 full
};
const std::vector<Town>& towns();

std::string townOf(GameServer& server, Id64 role);
std::string nameAbroad(GameServer& server, const TeamSide& side);  // "盐镇.守灯人老穆"
