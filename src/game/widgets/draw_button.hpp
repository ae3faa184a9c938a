#pragma once
// The button of a draw, a <DrawButton>, and what it costs.
#include <cstdint>

#include "platform/node.hpp"

void showDrawPrice(Node& button, std::int64_t diamonds);  // 0: it is free. Red, while he has fewer
