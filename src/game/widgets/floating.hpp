#pragma once
// Buttons that the player can hold and draw to another place, which they keep.
#include <functional>
#include <string>

#include "platform/node.hpp"

void letFloat(Node& button, const std::string& placeKey, double heldLong, std::function<void()> tapped);
