#pragma once
// Draws a row of the bag on a copy of the layout's template. It sets everything, for rows are used again.
#include "game/views/pack/pack_row.hpp"

inline constexpr const char* newItemLight = "404084";

void showPackRow(Node& row, const PackRow& shown);
void showPackMessage(Node& row, const PackRow& shown);  // what changes with time
