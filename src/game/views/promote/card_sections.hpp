#pragma once
// What can be said of a card, part by part: each fills its section of a list, or hides it when there is nothing to say.
#include "message/card.hpp"
#include "platform/node.hpp"

// The attributes of these ids, in the rows Panel__p1 and on.
void showValues(Node& section, const PackItem& card,
                std::initializer_list<std::int32_t> shown = {305, 304, 129, 102, 105, 103});
// Levels come with the detail. Without it a card of the handbook shows its skills alone.
void showSkills(Node& section, const PackItem& card, const CardDetail* detail);
void showTalents(Node& section, const PackItem& card);
void showBonds(Node& section, const PackItem& card);
void showSpirits(Node& section, const PackItem& card);
