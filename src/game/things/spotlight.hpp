#pragma once
#include "message/item.hpp"
#include "platform/node.hpp"

// The best of a gift stands in the light: a fighter himself, other things as a large picture.
void showInLight(Node& stage, ItemId id);
