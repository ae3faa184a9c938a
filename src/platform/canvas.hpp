#pragma once
// What painters work with: shapes as masks, inks, light and soft shadows.
#include <cstdint>
#include <vector>

#include "platform/picture.hpp"

// How much of each pixel a shape covers, 0 to 255.
struct Mask {
    int width{}, height{};
    std::vector<std::uint8_t> cover;
    Mask() = default;
    Mask(int w, int h) : width(w), height(h), cover(static_cast<std::size_t>(w) * static_cast<std::size_t>(h)) {}
    explicit Mask(const Bitmap& shape);  // its opacity
    explicit operator bool() const { return !cover.empty(); }

    std::uint8_t* row(int y) { return cover.data() + static_cast<std::size_t>(y) * static_cast<std::size_t>(width); }
    const std::uint8_t* row(int y) const { return const_cast<Mask*>(this)->row(y); }
    int at(int x, int y) const { return x < 0 || y < 0 || x >= width || y >= height ? 0 : row(y)[x]; }
};

// One colour, or two that flow into each other from top to bottom.
struct Ink {
    Color top, bottom;
    float opacity{1};
    Ink(Color color, float opaque = 1) : Ink(color, color, opaque) {}
    Ink(Color upper, Color lower, float opaque = 1) : top(upper), bottom(lower), opacity(opaque) {}
};

inline Color toColor(std::string_view hex, Color otherwise = {}) { return parseColor(hex).value_or(otherwise); }
Color mix(Color from, Color to, float share);

void paint(Bitmap& on, const Mask& shape, const Ink& ink, int x = 0, int y = 0);
void place(Bitmap& on, const Bitmap& top, int x = 0, int y = 0);

Mask padded(const Mask& shape, int by);  // room around it for what follows
Mask blurred(const Mask& shape, float radius);
Mask grown(const Mask& shape, float by);  // by so many pixels, with round corners

// The edges that a light from the upper left catches, and those that it leaves dark.
Mask litEdge(const Mask& shape, int width);
Mask darkEdge(const Mask& shape, int width);
