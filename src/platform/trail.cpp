/*
 * Draws a dashed line from the local origin to a point, repeating one soft stroke that is made on
 * first use.
 */
#include "platform/renderer.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr int markLength = 14, markHeight = 5;
constexpr float gap = 12;

// A short stroke with soft ends.
const Picture& mark() {
    static const Picture made = [] {
        Bitmap stroke(markLength, markHeight);
        for (int y = 0; y < markHeight; ++y)
            for (int x = 0; x < markLength; ++x) {
                // Steps to the nearest edge, with rows counting double: 0 gives an alpha of 70, 2
                // gives 230, and from 3 on it is 255.
                const int inside = std::min({x, markLength - 1 - x, 2 * y, 2 * (markHeight - 1 - y)});
                stroke.at(x, y) = 0x00FFFFFFU | static_cast<std::uint32_t>(std::min(255, 70 + 80 * inside)) << 24U;
            }
        return Picture("trail", std::move(stroke));
    }();
    return made;
}

}  // namespace

Trail::Trail(Point to, Color color) : to_(to), color_(color) {}

void Trail::draw(Renderer& renderer) const {
    const float length = distance({}, to_);
    if (length < 1 || !renderer.sees({std::min(0.0F, to_.x), std::min(0.0F, to_.y), std::abs(to_.x), std::abs(to_.y)}))
        return;
    const Point way = to_ * (1 / length);
    // Centres lie at 7, 33, 59 and so on, so a length of 40 gets two strokes.
    for (float at = markLength / 2.0F; at < length; at += markLength + gap)
        renderer.sprite(mark(), {way.x, way.y, -way.y, way.x, way.x * at, way.y * at}, 1, color_);
}
