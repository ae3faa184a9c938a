#pragma once
// Stars of a layout, as many as an item's quality.
#include "platform/layout.hpp"

inline void showStars(Node& panel, int count) {
    int star = 0;
    for (const auto& child : panel.children()) child->setVisible(star++ < count);
    placeChildren(panel);
}
