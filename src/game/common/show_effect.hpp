#pragma once
#include "platform/armature.hpp"

// An effect that decorates a screen: plays in the middle of the node, for as long as the node lives.
Armature* showEffect(Node& in, const std::string& id, std::size_t animation = 0, int depth = 0);
