#pragma once
// What the player owns, in lists.
#include "message/item.hpp"
#include "platform/node.hpp"

void showThingRow(Node& row, const PackItem& thing);  // in a `GearRow`: cards, equipment, their fragments

// Its picture. A tap tells how far it has grown.
void showOwn(Node& place, const PackItem& item, const std::string& badge = "");
