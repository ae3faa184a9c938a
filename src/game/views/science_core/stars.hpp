#pragma once
// The four stars, as their screens show them.
#include "message/rules/science_core.hpp"
#include "platform/node.hpp"

std::string starName(std::int32_t star);
void showStar(Node& place, std::int32_t star, int size, bool dim = false);
std::string whyLocked(std::int32_t star);                // "": it isn't
std::vector<const CoreRow*> coresOf(std::int32_t star);  // by their ids
