#pragma once
// Parts of layouts that are there only when they have something to say.
#include <string>
#include <string_view>

#include "game/common/attributes.hpp"
#include "platform/node.hpp"

// Without a text the label takes no room.
void showText(Node& in, std::string_view label, const std::string& text);
// As many of the panel's children as there are lines: an icon and a value in each. `named`: "攻击+20" in place of "20".
void showAttributes(Node& panel, const std::vector<AttributeLine>& lines, bool named = false);
// As many of the panel's stars as an item's quality.
void showStars(Node& panel, int count);
