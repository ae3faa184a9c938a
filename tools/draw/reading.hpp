#pragma once
// Texts that a player can't read on a phone: too small, too pale, or not whole.
#include <string>
#include <vector>

#include "game/base/view_name.hpp"

// On an open screen, each with its fault.
std::vector<std::string> hardToRead(const ViewName& screen);
