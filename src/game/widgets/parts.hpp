#pragma once
// Parts of layouts that are there only when they have something to say.
#include <string>
#include <string_view>

#include "game/common/attributes.hpp"
#include "platform/widgets.hpp"

// Hidden, it takes no room.
void showIf(bool shown, Node& part);
// Without a text the label takes no room.
void showText(Node& in, std::string_view label, const std::string& text);
// As many of the panel's children as there are lines: an icon and a value in each. `named`: "攻击+20" in place of "20".
void showAttributes(Node& panel, const std::vector<AttributeLine>& lines, bool named = false);
// As many of the panel's stars as an item's quality.
void showStars(Node& panel, int count);

// A number that grows before the player's eyes.
void countUp(Label& label, std::int64_t from, std::int64_t to, float wait = 0.6F);
// Two sides of one thing: the one that is seen turns away, the other comes.
void turnOver(Node& seen, Node& other);
