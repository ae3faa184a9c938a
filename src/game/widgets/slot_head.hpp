#pragma once
// One place of the line-up: who stands there, that somebody could, or when it opens.
#include "message/item.hpp"
#include "platform/node.hpp"

bool isOpenSlot(int slot);
void showHead(Node& head, int slot, const PackItem* card);  // a `SlotHead`
void setChosen(Node& head, bool chosen);
