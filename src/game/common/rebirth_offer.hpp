#pragma once
#include "game/manager/view.hpp"
#include "game/screens/workshop.hpp"
#include "message/item.hpp"

// A thing that has grown is too good to be used up: its growth can be taken back first, in the workshop or on a screen
// of its own. Then the screen, where it was to be chosen, closes.
void offerRebirth(BaseView& screen, const PackItem& thing, const ViewName& where = view::FENJIE_TOP);
