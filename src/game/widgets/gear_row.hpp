#pragma once
// A piece of equipment in a list.
#include "message/item.hpp"
#include "platform/node.hpp"

void showGearRow(Node& row, const PackItem& piece);
