#pragma once
#include "game/manager/view.hpp"
#include "message/item.hpp"

// A card on which something was spent is too good to be given away: it can be taken back first. Then the screen, where
// it was to be chosen, closes.
void offerRebirth(BaseView& screen, const PackItem& card);
