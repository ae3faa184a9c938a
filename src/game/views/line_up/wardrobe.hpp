#pragma once
// What a fighter could wear better, out of the bag.
#include "message/item.hpp"

PackItems betterGear(std::int32_t slot);  // for the gear of that place; whole suits before single pieces
bool hasBetterSpirit(const PackItem& card, std::int32_t part);
