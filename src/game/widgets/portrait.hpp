#pragma once
// The head of a player, as everybody sees it: by his head code.
#include <cstdint>
#include <optional>

#include "platform/node.hpp"

// Fills the place, which is square: his face, his badge among those who duel, his VIP level from 2 on, and the frame
// that his power earns, or else the one in the code. What it showed before goes.
void showPortrait(Node& place, std::int64_t headCode, std::int32_t vip = 0, std::optional<std::int64_t> power = {});
