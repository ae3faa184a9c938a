#pragma once
// Who stands where.
#include <cstdint>

#include "platform/node.hpp"

// Fills the <RankPlace> of the row: a medal for the first three, otherwise a number. 0: without a place.
void showRank(Node& row, std::int64_t place);
