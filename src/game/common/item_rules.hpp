#pragma once
// What can be said of an item by its tables and its properties.
#include "message/item.hpp"

// Cards that can grow no further.
bool G_CardisEqualToHero(const PackItem& card);  // in level: it is as high as the player's, or as it can be
bool G_CardisMax(const PackItem& card);          // in evolution
