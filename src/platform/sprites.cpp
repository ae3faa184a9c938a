#include "platform/sprites.hpp"

#include <cmath>

namespace {

// The four bytes of a pixel, reckoned with at once: each has room above it for what a multiplication adds.
using Wide = std::uint64_t;
constexpr Wide bytes = 0x00ff00ff00ff00ff, ones = 0x0001000100010001;
Wide widened(std::uint32_t pixel) { return (pixel & 0x00ff00ff) | Wide{pixel & 0xff00ff00} << 24; }
std::uint32_t narrowed(Wide pixel) { return static_cast<std::uint32_t>(pixel | pixel >> 24); }
std::uint32_t alphaOf(Wide pixel) { return static_cast<std::uint32_t>(pixel >> 48); }

Wide share(Wide pixel, std::uint32_t of256) { return pixel * of256 >> 8 & bytes; }
Wide between(Wide from, Wide to, std::uint32_t part) { return (from * (256 - part) + to * part) >> 8 & bytes; }
Wide added(Wide one, Wide other) {  // each byte 255 at most
    const Wide both = one + other;
    return (both | (both >> 8 & ones) * 255) & bytes;
}
Wide covered(Wide below, Wide pixel) {
    const std::uint32_t alpha = alphaOf(pixel);
    return added(share(below, 256 - alpha - (alpha >> 7)), pixel);
}

constexpr float fine = 65536;  // the picture is gone through in steps of this part of a pixel
std::int64_t steps(float pixels) { return static_cast<std::int64_t>(pixels * fine); }

// A stretch of a row, both ends included.
struct Span {
    float first, last;
    // Only where a value that begins with `start` and grows by `step` stays between 0 and `end`.
    void keep(float start, float step, float end) {
        if (std::abs(step) < 1e-6F) {
            if (start < 0 || start >= end) last = first - 1;
            return;
        }
        const float a = -start / step, b = (end - start) / step;
        first = std::max(first, std::min(a, b));
        last = std::min(last, std::max(a, b));
    }
};

}  // namespace

SpritePixels::SpritePixels(const Bitmap& bitmap)
    : width_(bitmap.width + 2),
      height_(bitmap.height + 2),
      pixels_(static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_)) {
    for (int y = 0; y < bitmap.height; ++y)
        for (int x = 0; x < bitmap.width; ++x) {
            const std::uint32_t pixel = bitmap.at(x, y), alpha = pixel >> 24;
            const auto weighed = [&](int shift) { return ((pixel >> shift & 255) * alpha + 127) / 255; };
            pixels_[static_cast<std::size_t>((y + 1) * width_ + x + 1)] =
                alpha << 24 | weighed(0) << 16 | weighed(8) << 8 | weighed(16);
        }
}

void SpritePixels::draw(const PixelArea& onto, const Transform& pose, float opacity, Color tint, bool shines) const {
    const auto strength = static_cast<std::uint32_t>(std::lround(opacity * 256));
    const auto tinted = [strength, tint](Wide pixel) {
        const auto part = [pixel](int shift, std::uint32_t light) {
            return ((pixel >> shift & 255) * light / 255) << shift;
        };
        return share((pixel & Wide{255} << 48) | part(16, tint.r) | part(32, tint.g) | part(0, tint.b), strength);
    };
    if (tint != Color{})
        draw(onto, pose, [=](Wide below, Wide pixel) {
            return shines ? added(below, tinted(pixel)) : covered(below, tinted(pixel));
        });
    else if (shines) draw(onto, pose, [=](Wide below, Wide pixel) { return added(below, share(pixel, strength)); });
    else draw(onto, pose, [=](Wide below, Wide pixel) { return covered(below, share(pixel, strength)); });
}

// Goes along the rows of the area, and with the same steps through the picture.
template <class Mix>
void SpritePixels::draw(const PixelArea& onto, const Transform& pose, Mix mix) const {
    if (std::abs(pose.area()) < 1e-6F) return;  // nothing to be seen, and no way back
    const Transform back = pose.inverse();
    const Rect box = pose.apply(Rect{-1, -1, static_cast<float>(width_), static_cast<float>(height_)});
    const auto top = static_cast<float>(onto.top), bottom = static_cast<float>(onto.bottom);
    const std::int64_t stepAcross = steps(back.a), stepDown = steps(back.b);
    const int end = static_cast<int>(std::ceil(std::min(bottom, box.y + box.height)));
    for (int y = static_cast<int>(std::max(top, box.y)); y < end; ++y) {
        const Point start = back.apply(Point{0.5F, static_cast<float>(y) + 0.5F}) + Point{0.5F, 0.5F};
        Span span{static_cast<float>(onto.left), static_cast<float>(onto.right - 1)};
        span.keep(start.x, back.a, static_cast<float>(width_ - 1));
        span.keep(start.y, back.b, static_cast<float>(height_ - 1));
        if (span.first > span.last) continue;
        std::uint32_t* row = onto.pixels + y * onto.rowLength;
        const float first = std::ceil(span.first);
        std::int64_t across = steps(start.x + back.a * first), down = steps(start.y + back.b * first);
        const int last = static_cast<int>(span.last);
        for (int x = static_cast<int>(first); x <= last; ++x, across += stepAcross, down += stepDown)
            if (const Wide pixel = at(across, down)) row[x] = narrowed(mix(widened(row[x]), pixel));
    }
}

// Between its four neighbours.
inline std::uint64_t SpritePixels::at(std::int64_t across, std::int64_t down) const {
    const auto column = std::clamp<std::int64_t>(across >> 16, 0, width_ - 2);
    const auto line = std::clamp<std::int64_t>(down >> 16, 0, height_ - 2);
    const std::uint32_t* upper = &pixels_[static_cast<std::size_t>(line * width_ + column)];
    const std::uint32_t* lower = upper + width_;
    if ((upper[0] | upper[1] | lower[0] | lower[1]) == 0) return 0;
    const auto right = static_cast<std::uint32_t>(across >> 8 & 255),
               deep = static_cast<std::uint32_t>(down >> 8 & 255);
    return between(between(widened(upper[0]), widened(upper[1]), right),
                   between(widened(lower[0]), widened(lower[1]), right), deep);
}
