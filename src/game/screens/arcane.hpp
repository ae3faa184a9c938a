#pragma once
// What the screens of the arcane trees are opened with.
#include <cstdint>

#include "game/base/view_name.hpp"

VIEW_NAME(ARCANE_DOOR, "arcane.ArcaneDoor")
VIEW_NAME(ARCANE_INFO, "arcane.ArcaneInfo")
VIEW_NAME(ARCANE_MAIN, "arcane.ArcaneView")

struct ArcaneNodeSeen {  // ARCANE_INFO
    std::int32_t node{};
};
