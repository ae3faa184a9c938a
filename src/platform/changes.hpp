#pragma once
// What differs between two frames. Where there is no graphics card, only that is drawn again.
#include <cstdint>
#include <vector>

#include "platform/geometry.hpp"

// One thing that was drawn, with all that decides how it looks.
struct Stroke {
    std::uint64_t picture{};  // 0: a plain colour
    Transform pose{};
    Rect from{}, to{};  // part of the picture, and its place before the pose
    Rect seen{};        // of the screen
    Color tint{};
    std::uint8_t opacity{};
    bool mirrored{};
    bool opaque{};
    bool operator==(const Stroke&) const = default;
};

// Parts of the screen: as few as it pays to draw one by one.
class Parts {
public:
    void add(Rect part);
    const std::vector<Rect>& all() const { return parts_; }

private:
    std::vector<Rect> parts_;
};

void addChanges(Parts& parts, const std::vector<Stroke>& before, const std::vector<Stroke>& now);
