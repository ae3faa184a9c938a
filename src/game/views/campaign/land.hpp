#pragma once
// The land of a chapter: its ground, the road over it, and what stands beside the road.
#include <string>

#include "platform/node.hpp"

// In place of what the node showed before. `map`: "road/7". On the hard difficulty it is night.
void showLand(Node& land, const std::string& map, bool atNight);
