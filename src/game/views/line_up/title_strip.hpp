#pragma once
// The titles that a fighter wears: one stands still, more of them pass by.
#include <vector>

#include "platform/node.hpp"

void showTitles(Node& strip, const std::vector<std::int32_t>& titles);
