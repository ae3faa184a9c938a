#pragma once
// An item as all screens show it: its picture in the frame of its quality, and how many there are.
#include <functional>

#include "game/conf/item_look.hpp"
#include "message/item.hpp"
#include "platform/node.hpp"

class Label;

// Shows it in the node, in place of what it showed before. A tap opens the item's details, unless it does something
// else.
void showItem(Node& place, const ItemLook& item, std::function<void()> tap = {});

// In the colour of its quality. A card is named with its stage, where the card itself is given.
void showItemName(Label& label, ItemId item);
void showItemName(Label& label, const PackItem& item);
void showItemName(Label& label, ItemId item, const PropertyMap& propertys);

// With its name below it. The place is higher than it is wide.
void showReward(Node& place, const ItemEntry& item);
ItemLook rewardLook(const ItemEntry& item);  // the same, for places that change something about it
// One in each place of the row. Those that are left over are hidden.
void showRewards(Node& row, const ItemEntries& items);
