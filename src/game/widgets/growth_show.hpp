#pragma once
// Strength passes over to a card: a light flies there, and he feels it.
#include "message/item.hpp"
#include "platform/node.hpp"

constexpr float arrival = 0.7F, growthTime = 1.7F;  // of the light; of all of it

// On the stage, between the middles of two nodes.
void passStrength(Node& stage, const Node& from, const Node& to, float aside = 0);
void takeStrength(Node& stage, Node& fighter);

// Who stands in a place of the layout, with his feet on its lower edge.
void placeFighter(Node& place, const PackItem& card);
