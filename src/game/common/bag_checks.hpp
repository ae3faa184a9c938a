#pragma once
// What the bag holds, as entries and their marks want to know it.
#include "message/item.hpp"

bool G_CheckData();  // the cards are there; else it asks for them
bool G_IsCompose();  // five cards or five pieces of equipment could become a better one

// The parts are there, or what they are made of. Each counts for itself, without what the others would use up.
bool G_isCanCompos(ItemId material, std::int64_t count);
