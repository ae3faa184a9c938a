#pragma once
#include "message/item.hpp"

// Somebody knocks at the tavern's door. Before it opens, light falls through its gaps: the better the best of the
// guests, the more of it, and the longer it takes. Then all of them are shown, and what another round costs.
void revealCards(ItemEntries guests, const std::string& price);
