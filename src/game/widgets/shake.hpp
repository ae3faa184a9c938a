#pragma once
#include "platform/node.hpp"

// A blow is felt: the node, a screen or a thing on it, shakes for a moment and is back in its place.
void shake(Node& node, float strength = 1);
