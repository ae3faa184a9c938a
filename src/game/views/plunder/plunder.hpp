#pragma once
// What the places of the plunderers share.
#include <functional>

#include "message/item.hpp"

// Who robs others lives in peace no longer: he is asked first, while he does.
void breakPeace(std::function<void()> rob);
// The first piece of it that isn't there yet; 0: none is missing.
ItemId missingPiece(ItemId spirit);
