#pragma once
// The eight blessings of the tower and how much each of them gives, in hundredths of a percent.
#include "message/item.hpp"
#include "platform/node.hpp"

void showBlessingRows(Node& rows, const PropertyMap& blessings);
