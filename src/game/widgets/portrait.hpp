#pragma once
// The head of a player, as everybody sees it: by his head code.
#include <cstdint>

#include "platform/node.hpp"

// Fills the place, which is square: his face, the frame that his strength earns, his badge among those who duel, and
// his VIP level from 2 on. What it showed before goes.
void showPortrait(Node& place, std::int64_t headCode, std::int32_t vip = 0);
