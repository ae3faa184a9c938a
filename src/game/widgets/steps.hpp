#pragma once
// The four buttons of a `Steps` row, which choose how many: one less or more, and `far` less or more.
#include <functional>

#include "platform/node.hpp"

void onSteps(Node& row, std::int32_t far, const std::function<void(std::int32_t by)>& step);
