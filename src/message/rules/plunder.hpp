#pragma once
// Fragments of spirit gear: what client and server know alike.
#include "message/item.hpp"

// Of the first two things that a beginner puts together, he is lent all pieces but some. `assembled`: he has been.
std::vector<ItemId> lentPieces(const std::vector<ItemId>& assembled, ItemId spirit);
bool isLent(const std::vector<ItemId>& assembled, ItemId piece);
std::vector<ItemId> spiritsForBeginners();
