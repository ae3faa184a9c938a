#pragma once
// Names that players choose.
#include "server/server.hpp"

inline constexpr const char* crier = "传令官";  // who speaks for the town

int nameFlaw(const std::string& name);                       // a status; 0: it is proper
int nameFault(GameServer& server, const std::string& name);  // likewise, and nobody has it yet
