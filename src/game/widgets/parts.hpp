#pragma once
// Parts of layouts that are there only when they have something to say.
#include <string>
#include <string_view>

#include "platform/widgets.hpp"

// Without a text the label takes no room.
void showText(Node& in, std::string_view label, const std::string& text);
// As many of the panel's stars as an item's quality.
void showStars(Node& panel, int count);

// A number that grows before the player's eyes.
void countUp(Label& label, std::int64_t from, std::int64_t to, float wait = 0.6F);
// Two sides of one thing: the one that is seen turns away, the other comes.
void turnOver(Node& seen, Node& other);
