#pragma once
// An item as all screens show it: its picture in the frame of its quality, and how many there are.
#include <functional>

#include "game/conf/item_look.hpp"
#include "platform/node.hpp"

// Shows it in the node, in place of what it showed before. A tap opens the item's details, unless it does something
// else.
void showItem(Node& place, const ItemLook& item, std::function<void()> tap = {});
