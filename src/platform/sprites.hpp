#pragma once
// Draws turned, scaled and shining pictures into an image in memory. SDL needs ten times as long for them.
#include <cstdint>
#include <vector>

#include "platform/geometry.hpp"
#include "platform/picture.hpp"

// Part of an image in memory, with 32 bits for each pixel: red above green above blue.
struct PixelArea {
    std::uint32_t* pixels;  // of the whole image
    std::ptrdiff_t rowLength;
    int left, top, right, bottom;
};

// A picture made ready for it: colours weighed by their opacity, and an unseen edge, so that it ends softly.
// Only the part that shows something: the empty rest would take as long to draw.
class SpritePixels {
public:
    explicit SpritePixels(const Bitmap& bitmap);
    // `pose` leads from the picture's pixels, counted from its upper left corner, to those of the image.
    void draw(const PixelArea& onto, const Transform& pose, float opacity, Color tint, bool shines) const;

private:
    template <class Mix>
    void draw(const PixelArea& onto, const Transform& pose, Mix mix) const;

    void mixLines(std::int64_t down, std::vector<std::uint64_t>& result) const;

    int left_, top_;  // of that part
    int width_{}, height_{};
    std::vector<std::uint32_t> pixels_;  // A, R, G, B from the highest byte
};
