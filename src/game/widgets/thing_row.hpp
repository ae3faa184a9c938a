#pragma once
// A card, a piece of equipment or their fragments in a list: fills a `GearRow`.
#include "message/item.hpp"
#include "platform/node.hpp"

void showThingRow(Node& row, const PackItem& thing);
