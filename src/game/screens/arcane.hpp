#pragma once
// What the screens of the arcane trees are opened with.
#include <cstdint>

struct ArcaneNodeSeen {  // ARCANE_INFO
    std::int32_t node{};
};
