#pragma once
// Names that players choose.
#include "server/server.hpp"

int nameFault(GameServer& server, const std::string& name);  // a status; 0: it can be taken
