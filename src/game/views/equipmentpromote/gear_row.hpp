#pragma once
// A piece of equipment in a list, or a card among others that can be used up.
#include "message/item.hpp"
#include "platform/node.hpp"

void showGearRow(Node& row, const PackItem& piece);
