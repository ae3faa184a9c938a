#pragma once
// Parts of layouts that are there only when they have something to say.
#include <string>
#include <string_view>

#include "platform/node.hpp"

// Without a text the label takes no room.
void showText(Node& in, std::string_view label, const std::string& text);
// As many of the panel's stars as an item's quality.
void showStars(Node& panel, int count);
