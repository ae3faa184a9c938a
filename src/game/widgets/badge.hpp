#pragma once
// The mark that something waits here.
#include <string>

#include "platform/node.hpp"

struct Badge {
    Point inset{10, 10};      // of its centre, from the upper right corner
    std::string ImagePath{};  // "": the red one
};

// A number, 99 at most. 0: no mark, below 0: a plain dot. Works on any node, also one that had none before.
void setBadge(Node& node, std::int64_t count, const Badge& badge = {});
