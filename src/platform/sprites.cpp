/*
 * Draws a picture under any turn, scale or shift by going backwards: for each pixel of the target
 * it finds the place in the picture and mixes the four pixels around it. The constructor cuts the
 * picture to its visible part, multiplies colours by alpha and adds a clear rim. The public draw()
 * prepares the tint and picks how pixels are combined; the private one finds the stretch of each
 * row that lies within the picture, and goAlong() fills it two pixels at a time. Positions are
 * whole numbers with 16 bits of fraction, and the bounds are checked before a row starts, not at
 * each pixel.
 */
#include "platform/sprites.hpp"

#include <array>
#include <cmath>
#include <cstring>

namespace {

// --- pixels: several bytes are reckoned with at once, each with room above it for what a multiplication adds ---

using Lanes = std::uint16_t __attribute__((vector_size(16)));  // two pixels
using Signed = std::int16_t __attribute__((vector_size(16)));
using Bytes = std::uint8_t __attribute__((vector_size(8)));

Lanes widened(std::uint64_t twoPixels) {
    Bytes bytes;
    std::memcpy(&bytes, &twoPixels, sizeof bytes);
    return __builtin_convertvector(bytes, Lanes);
}
// Keeps the low byte of each lane and drops the rest.
std::uint64_t narrowed(Lanes pixels) {
    const Bytes bytes = __builtin_convertvector(pixels, Bytes);
    std::uint64_t result;
    std::memcpy(&result, &bytes, sizeof result);
    return result;
}
// Copied, as a pixel's address need not be aligned for 64 bits.
std::uint64_t twoAt(const std::uint32_t* pixel) {
    std::uint64_t both;
    std::memcpy(&both, pixel, sizeof both);
    return both;
}

Lanes lanesAt(const std::uint64_t* twoPixels) {
    Lanes lanes;
    std::memcpy(&lanes, twoPixels, sizeof lanes);
    return lanes;
}

// Lanes 3 and 7 hold the highest byte of each pixel, which is its alpha.
Lanes alphaOf(Lanes pixel) { return __builtin_shufflevector(pixel, pixel, 3, 3, 3, 3, 7, 7, 7, 7); }
Lanes added(Lanes one, Lanes other) {  // each byte 255 at most
    const Lanes both = one + other;
    // The comparison gives all ones where it holds. 200 + 100 is 300, becomes 0xFFFF, and
    // narrowed() makes 255 of it.
    return both | reinterpret_cast<Lanes>(reinterpret_cast<Signed>(both) > 255);
}
Lanes covered(Lanes below, Lanes pixel) {
    const Lanes alpha = alphaOf(pixel);
    // The pixel's colours already contain their alpha, so only what lies below is scaled. Adding
    // alpha >> 7 makes the ends exact: alpha 255 gives the factor 0, alpha 0 gives 256. The
    // largest product, 255 * 256, just fits into 16 bits.
    return (below * (256 - alpha - (alpha >> 7)) >> 8) + pixel;
}

// How much the left and the right one of two neighbours count, by 256ths of the way to the right.
constexpr auto weights = [] {
    std::array<std::array<std::uint16_t, 8>, 256> table{};
    for (std::size_t right = 0; right < table.size(); ++right)
        for (std::size_t lane = 0; lane < 8; ++lane)
            table[right][lane] = static_cast<std::uint16_t>(lane < 4 ? 256 - right : right);
    return table;
}();

// Two neighbours, each somewhere between an upper and a lower pixel.
Lanes between(std::uint64_t upper, std::uint64_t lower, std::int64_t down) {
    // The upper 8 of the 16 fraction bits. At 1.5 pixels `down` is 98304, which means row 1 and a
    // weight of 128 for the lower one.
    const auto deep = static_cast<std::uint16_t>(down >> 8 & 255);
    return (widened(upper) * static_cast<std::uint16_t>(256 - deep) + widened(lower) * deep) >> 8;
}
Lanes weighed(Lanes neighbours, std::int64_t across) {
    Lanes weight;
    std::memcpy(&weight, weights[static_cast<std::size_t>(across >> 8 & 255)].data(), sizeof weight);
    return neighbours * weight;
}
// Two pixels, each the sum of two neighbours that were weighed.
Lanes sums(Lanes first, Lanes second) {
    // The left neighbours of both results are added to their right ones. Dividing by 256 has to
    // wait until here, since weighed() leaves its products undivided.
    return (__builtin_shufflevector(first, second, 0, 1, 2, 3, 8, 9, 10, 11) +
            __builtin_shufflevector(first, second, 4, 5, 6, 7, 12, 13, 14, 15)) >>
           8;
}

// --- the way through a picture, in steps of 1/65536 of a pixel ---

std::int64_t steps(float pixels) { return static_cast<std::int64_t>(pixels * 65536); }

struct Way {
    std::int64_t across, down, stepAcross, stepDown;

    // Multiplied out from this position, so both members of a pair and the end of a row can be
    // asked for directly.
    Way after(int count) const { return {across + stepAcross * count, down + stepDown * count, stepAcross, stepDown}; }
};

// A stretch of a row, both ends included.
struct Span {
    float first, last;
    // Only where a value that begins with `start` and grows by `step` stays between two others.
    void keep(float start, float step, float from, float to) {
        if (std::abs(step) < 1e-6F) {
            // The value hardly changes along the row, so it rules out either nothing or the whole
            // row. An end before the start stays empty through later calls, which only shrink the
            // span.
            if (start < from || start >= to) last = first - 1;
            return;
        }
        const float a = (from - start) / step, b = (to - start) / step;
        // With a negative step the value enters at `to` and leaves at `from`, hence the smaller
        // and the larger of both. From 10 in steps of -2, the range 0 to 100 ends at 5.
        first = std::max(first, std::min(a, b));
        last = std::min(last, std::max(a, b));
    }
};

// Two pixels at a time. The last one may be alone.
template <class Neighbours, class Mix>
void goAlong(std::uint32_t* row, std::uint32_t* last, Way way, Neighbours neighboursAt, Mix mix) {
    for (; row < last; row += 2, way = way.after(2)) {
        const Way next = way.after(1);
        const Lanes found = sums(weighed(neighboursAt(way), way.across), weighed(neighboursAt(next), next.across));
        const std::uint64_t pixels = narrowed(mix(widened(twoAt(row)), found));
        std::memcpy(row, &pixels, sizeof pixels);
    }
    if (row == last) {
        const Lanes alone = weighed(neighboursAt(way), way.across);
        *row = static_cast<std::uint32_t>(narrowed(mix(widened(*row), sums(alone, alone))));
    }
}

}  // namespace

// The edges start at the opposite ends and move inwards. A picture with nothing visible keeps
// left_ at its width and right at 0, which leaves just a clear field of 2 by 2.
SpritePixels::SpritePixels(const Bitmap& bitmap) : left_(bitmap.width), top_(bitmap.height) {
    int right = 0, bottom = 0;
    for (int y = 0; y < bitmap.height; ++y)
        for (int x = 0; x < bitmap.width; ++x) {
            if (bitmap.at(x, y) >> 24 == 0) continue;
            left_ = std::min(left_, x), right = std::max(right, x + 1);
            top_ = std::min(top_, y), bottom = y + 1;
        }
    // One clear pixel on each side: visible columns 3 to 6 give 4 + 2.
    width_ = std::max(0, right - left_) + 2;
    height_ = std::max(0, bottom - top_) + 2;
    pixels_.resize(static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_));
    for (int y = top_; y < bottom; ++y)
        for (int x = left_; x < right; ++x) {
            const std::uint32_t pixel = bitmap.at(x, y), alpha = pixel >> 24;
            // 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255, so 100. The shifts
            // below swap red and blue, as the bitmap has red in its lowest byte.
            const auto weighed = [&](int shift) { return ((pixel >> shift & 255) * alpha + 127) / 255; };
            pixels_[static_cast<std::size_t>((y - top_ + 1) * width_ + x - left_ + 1)] =
                alpha << 24 | weighed(0) << 16 | weighed(8) << 8 | weighed(16);
        }
}

void SpritePixels::draw(const PixelArea& onto, const Transform& whole, float opacity, Color tint, bool shines) const {
    const Transform pose = whole * Transform{1, 0, 0, 1, static_cast<float>(left_), static_cast<float>(top_)};
    // 256 stands for full opacity. More than that would overflow the 16-bit lanes.
    const auto strength = static_cast<std::uint16_t>(std::lround(opacity * 256));
    const auto part = [strength](std::uint8_t light) {
        // 255 becomes 256, so a white tint at full opacity leaves a pixel exactly as it is.
        return static_cast<std::uint16_t>((light + (light >> 7)) * strength >> 8);
    };
    const Lanes ink{part(tint.b), part(tint.g), part(tint.r), strength,
                    part(tint.b), part(tint.g), part(tint.r), strength};
    if (shines) draw(onto, pose, [ink](Lanes below, Lanes pixel) { return added(below, pixel * ink >> 8); });
    else draw(onto, pose, [ink](Lanes below, Lanes pixel) { return covered(below, pixel * ink >> 8); });
}

// Each pixel of the result takes 64 bits, as lanes do.
void SpritePixels::mixLines(std::int64_t down, std::vector<std::uint64_t>& result) const {
    // Needs a row below this one, which the bounds check in draw() ensures.
    const std::uint32_t* pixel = pixels_.data() + (down >> 16) * width_;
    for (int x = 0; x < width_ - 1; x += 2) {
        const Lanes both = between(twoAt(pixel + x), twoAt(pixel + width_ + x), down);
        std::memcpy(&result[static_cast<std::size_t>(x)], &both, sizeof both);
    }
    // An odd width leaves a last pixel without a partner, so the last two are always done again.
    const Lanes last = between(twoAt(pixel + width_ - 2), twoAt(pixel + 2 * width_ - 2), down);
    std::memcpy(&result[static_cast<std::size_t>(width_ - 2)], &last, sizeof last);
}

// Goes along the rows of the area, and with the same steps through the picture.
template <class Mix>
void SpritePixels::draw(const PixelArea& onto, const Transform& pose, Mix mix) const {
    if (std::abs(pose.area()) < 1e-6F) return;  // nothing to be seen, and no way back
    const Transform back = pose.inverse();
    // The rim lies around the cut-out part, so it begins at -1.
    const Rect box = pose.apply(Rect{-1, -1, static_cast<float>(width_), static_cast<float>(height_)});
    const auto top = static_cast<float>(onto.top), bottom = static_cast<float>(onto.bottom);
    const auto inside = [this](const Way& way) {
        return way.across >= 0 && way.across >> 16 < width_ - 1 && way.down >= 0 && way.down >> 16 < height_ - 1;
    };

    std::vector<std::uint64_t> line(static_cast<std::size_t>(width_ + 1));
    const int end = static_cast<int>(std::ceil(std::min(bottom, box.y + box.height)));
    for (int y = static_cast<int>(std::max(top, box.y)); y < end; ++y) {
        // The middle of the target's pixel is traced back. Adding 0.5 leads to a place in pixels_:
        // unturned and unscaled, the middle 0.5 becomes 1, the first column behind the rim.
        const Point start = back.apply(Point{0.5F, static_cast<float>(y) + 0.5F}) + Point{0.5F, 0.5F};
        Span span{static_cast<float>(onto.left), static_cast<float>(onto.right - 1)};
        // Ends one column early, because the right neighbour is read too; the same goes for the
        // row below.
        span.keep(start.x, back.a, 0, static_cast<float>(width_ - 1));
        span.keep(start.y, back.b, 0, static_cast<float>(height_ - 1));
        if (span.first > span.last) continue;

        int x = static_cast<int>(std::ceil(span.first)), last = static_cast<int>(span.last);
        const auto first = static_cast<float>(x);
        Way way{steps(start.x + back.a * first), steps(start.y + back.b * first), steps(back.a), steps(back.b)};
        // The way is straight and the picture a rectangle, so if both ends are inside, everything
        // between them is.
        for (; x <= last && !inside(way); ++x) way = way.after(1);  // what rounding leaves
        while (x <= last && !inside(way.after(last - x))) --last;
        if (x > last) continue;

        std::uint32_t* row = onto.pixels + y * onto.rowLength;
        if (way.stepDown == 0) {  // two lines of the picture give the whole row
            mixLines(way.down, line);
            goAlong(
                row + x, row + last, way, [&](const Way& at) { return lanesAt(line.data() + (at.across >> 16)); }, mix);
        } else {
            // When turned, each pixel crosses the picture's rows, so both lines are mixed anew for
            // every one.
            const auto neighboursAt = [this](const Way& at) {
                const std::uint32_t* pixel = pixels_.data() + (at.down >> 16) * width_ + (at.across >> 16);
                return between(twoAt(pixel), twoAt(pixel + width_), at.down);
            };
            goAlong(row + x, row + last, way, neighboursAt, mix);
        }
    }
}
