#pragma once
// Two fighters that many tests send into battle.
#include "message/item.hpp"

inline constexpr ItemId witch = 231005003, bunny = 231005001;
