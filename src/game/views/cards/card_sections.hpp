#pragma once
// What can be said of a card, part by part: each fills its section of a list, or hides it when there is nothing to say.
#include "message/cards.hpp"
#include "message/property_index.hpp"
#include "platform/node.hpp"

// The attributes of these ids, in the rows Panel__p1 and on.
void showValues(Node& section, const PackItem& card,
                std::initializer_list<std::int32_t> shown = {property_index::POWER, property_index::LV,
                                                             property_index::INITIATIVE, property_index::ATK,
                                                             property_index::MAX_HP, property_index::DEF});
// Levels come with the detail. Without it a card of the handbook shows its skills alone.
void showSkills(Node& section, const PackItem& card, const CardDetail* detail);
void showTalents(Node& section, const PackItem& card);
void showBonds(Node& section, const PackItem& card);
void showSpirits(Node& section, const PackItem& card);
