#pragma once
// How close a partner is, and what that gives him, as several screens show it.
#include "message/rules/partners.hpp"
#include "platform/node.hpp"

void showFeeling(Node& bar, ItemId card, Feeling feeling);                 // a `FeelingBar`
void showGifts(Node& panel, const PropertyMap& gifts, bool ofUse = true);  // `FeelingGifts`; of no use: they are dimmed
