#pragma once
#include "platform/node.hpp"

// One breath of somebody who sleeps, from a place in the node.
void snore(Node& where, Point from, float size = 1);
