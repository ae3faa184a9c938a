/*
 * Works out distances, reads colours, and carries points and rectangles through affine transforms.
 * A colour text is tried as a tone of the theme first and as hex digits after that. Rectangles and
 * products of transforms both send one point through Transform::apply and work out the rest from
 * the four factors alone.
 */
#include "platform/geometry.hpp"

#include <charconv>
#include <cmath>

#include "platform/tones.hpp"

float distance(Point a, Point b) { return std::hypot(a.x - b.x, a.y - b.y); }

std::optional<Color> parseColor(std::string_view hex) {
#define TONE(name, ...) \
    if (hex == #name) return tone::name;
#include "platform/tones.def"
#undef TONE
    if (hex.starts_with('#')) hex.remove_prefix(1);
    unsigned number{};
    const char* end = hex.data() + hex.size();
    // Parsing stops at the first letter that is no hex digit, so six letters are not enough:
    // "12x456" stops after two and gives no colour.
    if (hex.size() != 6 || std::from_chars(hex.data(), end, number, 16).ptr != end) return {};
    return Color{static_cast<std::uint8_t>(number >> 16), static_cast<std::uint8_t>(number >> 8),
                 static_cast<std::uint8_t>(number)};
}

Rect Rect::common(const Rect& o) const {
    const float left = std::max(x, o.x), bottom = std::max(y, o.y);
    const float right = std::min(x + width, o.x + o.width), top = std::min(y + height, o.y + o.height);
    return {left, bottom, std::max(0.0F, right - left), std::max(0.0F, top - bottom)};
}

Rect Transform::apply(const Rect& rect) const {
    const Point corner = apply(Point{rect.x, rect.y});
    const Point across{a * rect.width, b * rect.width}, up{c * rect.height, d * rect.height};
    // A side that points left or down after the transform moves the corner by its length: across.x
    // of -30 starts the result 30 further left and still adds 30 to its width.
    return {corner.x + std::min(across.x, 0.0F) + std::min(up.x, 0.0F),
            corner.y + std::min(across.y, 0.0F) + std::min(up.y, 0.0F), std::abs(across.x) + std::abs(up.x),
            std::abs(across.y) + std::abs(up.y)};
}

Transform Transform::inverse() const {
    // A flattened transform cannot be undone; all zeros send every point to the origin and spare
    // the division by zero.
    if (area() == 0) return {0, 0, 0, 0, 0, 0};
    const float by = 1 / area();
    return {d * by, -b * by, -c * by, a * by, (c * y - d * x) * by, (b * x - a * y) * by};
}

Transform operator*(const Transform& outer, const Transform& inner) {
    const Point origin = outer.apply(Point{inner.x, inner.y});
    return {outer.a * inner.a + outer.c * inner.b,
            outer.b * inner.a + outer.d * inner.b,
            outer.a * inner.c + outer.c * inner.d,
            outer.b * inner.c + outer.d * inner.d,
            origin.x,
            origin.y};
}
