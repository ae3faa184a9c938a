#pragma once
// What can be said of a card, part by part: each fills its section of a list, or hides it when there is nothing to say.
#include "message/card.hpp"
#include "platform/node.hpp"

void showValues(Node& section, const PackItem& card);
// Levels come with the detail. Without it a card of the handbook shows its skills alone.
void showSkills(Node& section, const PackItem& card, const CardDetail* detail);
void showTalents(Node& section, const PackItem& card);
void showBonds(Node& section, const PackItem& card);
void showSpirits(Node& section, const PackItem& card);
