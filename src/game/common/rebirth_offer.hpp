#pragma once
#include "game/manager/view.hpp"
#include "message/item.hpp"

// A thing that has grown is too good to be used up: its growth can be taken back first. Then the screen, where it was
// to be chosen, closes.
void offerRebirth(BaseView& screen, const PackItem& thing);
