#pragma once
// The stores of items, for the features that fill them and move things about in them.
#include "server/player.hpp"

bool hasRoom(Player& player, int things = 1);            // in the bag, for so many that need a slot of their own
bool hasRoom(Player& player, const ItemEntries& items);  // for what is given: money needs none, each piece of gear one
ItemEntries repeated(ItemEntries items, std::int64_t times);  // so many times as much of each

// What lies in one slot goes to another, also to a place where it is worn. What was there takes its place. 0: into a
// free slot of the bag, or of the store of its kind.
void move(Player& player, std::int32_t from, std::int32_t to);
