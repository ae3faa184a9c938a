/*
 * Composes pictures in memory from masks and inks. A mask is taken from a bitmap's opacity, then
 * padded, grown, blurred or reduced to an edge, each time as a new mask. paint colours a mask into
 * a bitmap and place lays one bitmap over another; both clip to the target and mix pixel by pixel
 * through cover. Masks keep their size except in padded, so room for growth or blur has to be made
 * first.
 */
#include "platform/canvas.hpp"

namespace {

// The share runs from 0 to 255, so that both ends come out exactly: from 200 to 100, 128 gives
// 150.
std::uint8_t blend(int from, int to, int share) { return static_cast<std::uint8_t>(from + (to - from) * share / 255); }

// Puts a colour of this opacity (0 to 255) over the pixel.
void cover(std::uint32_t& pixel, std::uint32_t color, std::uint32_t opacity) {
    const std::uint32_t below = pixel >> 24;
    if (opacity == 0) return;
    // Over an empty pixel the colour is taken as it is, for there is nothing to mix it with.
    if (opacity == 255 || below == 0) {
        pixel = (color & 0xffffff) | opacity << 24;
        return;
    }
    // Colours are stored without their opacity multiplied in, so each is weighted by what it adds
    // and the sum is divided by alpha. Opacity 128 over a full pixel leaves a rest of 127 and an
    // alpha of 255.
    const std::uint32_t rest = below * (255 - opacity) / 255, alpha = opacity + rest;
    std::uint32_t mixed = alpha << 24;
    for (int shift = 0; shift < 24; shift += 8)
        mixed |= ((color >> shift & 255) * opacity + (pixel >> shift & 255) * rest + alpha / 2) / alpha << shift;
    pixel = mixed;
}

// One pass of a running mean along a row, and one down all columns at once.
void smoothRow(const std::uint8_t* from, std::uint8_t* to, int width, int reach) {
    const auto at = [&](int x) -> std::uint32_t { return x < 0 || x >= width ? 0 : from[x]; };
    // The division becomes one multiplication in 1/65536 steps. Rounded down, the share cannot
    // lift a mean above 255: with a reach of 1 it is 21845, and three full pixels give 255 again.
    const std::uint32_t share = 65536 / static_cast<std::uint32_t>(2 * reach + 1);
    std::uint32_t sum = 0;
    // The sum starts as the window of pixel 0 without its last pixel, which the loop adds before
    // it writes. Pixels beyond the row count as 0.
    for (int x = -reach; x < reach; ++x) sum += at(x);
    for (int x = 0; x < width; ++x) {
        sum += at(x + reach);
        to[x] = static_cast<std::uint8_t>((sum * share + 32768) >> 16);
        sum -= at(x - reach);
    }
}
void smoothDown(const Mask& from, Mask& to, int reach) {
    const std::uint32_t share = 65536 / static_cast<std::uint32_t>(2 * reach + 1);
    const auto width = static_cast<std::size_t>(from.width);
    // One sum for each column lets the pass go through memory row by row.
    std::vector<std::uint32_t> sums(width);
    const auto add = [&](int y, std::uint32_t times) {
        if (y < 0 || y >= from.height) return;
        const std::uint8_t* row = from.row(y);
        for (std::size_t x = 0; x < width; ++x) sums[x] += row[x] * times;
    };
    for (int y = 0; y < reach; ++y) add(y, 1);
    for (int y = 0; y < from.height; ++y) {
        add(y + reach, 1);
        std::uint8_t* row = to.row(y);
        for (std::size_t x = 0; x < width; ++x) row[x] = static_cast<std::uint8_t>((sums[x] * share + 32768) >> 16);
        // Multiplying by the largest unsigned number wraps around to a subtraction. It takes away
        // what was added before, so the sum does not fall below zero.
        add(y - reach, ~0U);  // once less
    }
}

// Keeps what the shape covers more than its neighbour at that offset does. Outside the mask the
// neighbour counts as 0, so a shape that touches the border has an edge there.
Mask edge(const Mask& shape, int dx, int dy) {
    Mask result(shape.width, shape.height);
    for (int y = 0; y < shape.height; ++y)
        for (int x = 0; x < shape.width; ++x)
            result.row(y)[x] = static_cast<std::uint8_t>(std::max(0, shape.at(x, y) - shape.at(x + dx, y + dy)));
    return result;
}

}  // namespace

Mask::Mask(const Bitmap& shape) : Mask(shape.width, shape.height) {
    std::transform(shape.pixels.begin(), shape.pixels.end(), cover.begin(),
                   [](std::uint32_t pixel) { return static_cast<std::uint8_t>(pixel >> 24); });
}

Color mix(Color from, Color to, float share) {
    const int part = static_cast<int>(std::clamp(share, 0.0F, 1.0F) * 255);
    return {blend(from.r, to.r, part), blend(from.g, to.g, part), blend(from.b, to.b, part)};
}

void paint(Bitmap& on, const Mask& shape, const Ink& ink, int x, int y) {
    // Full opacity is 256, not 255, so that the shift by 8 below returns a cover of 255 unchanged.
    const auto opacity = static_cast<std::uint32_t>(std::clamp(ink.opacity, 0.0F, 1.0F) * 256);
    // With y at -3 painting starts at row 3 of the shape; a shape wholly outside runs no loop at
    // all.
    for (int row = std::max(0, -y); row < std::min(shape.height, on.height - y); ++row) {
        const Color color =
            mix(ink.top, ink.bottom, (static_cast<float>(row) + 0.5F) / static_cast<float>(shape.height));
        const std::uint32_t packed = color.r | color.g << 8U | color.b << 16U;
        const std::uint8_t* from = shape.row(row);
        for (int column = std::max(0, -x); column < std::min(shape.width, on.width - x); ++column)
            cover(on.at(x + column, y + row), packed, from[column] * opacity >> 8);
    }
}

void place(Bitmap& on, const Bitmap& top, int x, int y) {
    for (int row = std::max(0, -y); row < std::min(top.height, on.height - y); ++row)
        for (int column = std::max(0, -x); column < std::min(top.width, on.width - x); ++column)
            cover(on.at(x + column, y + row), top.at(column, row), top.at(column, row) >> 24);
}

// The shape moves right and down by the margin, so the result belongs that much further left and
// up when it is painted.
Mask padded(const Mask& shape, int by) {
    Mask result(shape.width + 2 * by, shape.height + 2 * by);
    for (int y = 0; y < shape.height; ++y) std::copy_n(shape.row(y), shape.width, result.row(y + by) + by);
    return result;
}

// Three running means in a row come close to a Gaussian blur, at a cost that does not grow with
// the radius. A radius of 6 gives a reach of 3, a window of 7 pixels. Cover can spread by three
// times the reach, and what passes the border is lost.
Mask blurred(const Mask& shape, float radius) {
    const int reach = std::max(1, static_cast<int>(std::lround(radius / 2)));
    Mask result = shape, other(shape.width, shape.height);
    for (int pass = 0; pass < 3; ++pass) {
        // Rows go from result into other and columns back again, so neither step reads what it has
        // already overwritten.
        for (int y = 0; y < shape.height; ++y) smoothRow(result.row(y), other.row(y), shape.width, reach);
        smoothDown(other, result, reach);
    }
    return result;
}

// The squared distance to the shape is the least of those from its neighbours in a row, and of those in a column. Half
// covered pixels lie half a pixel closer.
Mask grown(const Mask& shape, float by) {
    constexpr float far = 1e9F;
    // A margin as wide as the reach lets the neighbours be read without checks. Along a row it
    // also keeps the end of one line from counting as near to the start of the next.
    const auto reach = static_cast<std::ptrdiff_t>(by + 0.5F);
    const auto margin = static_cast<std::size_t>(reach), width = static_cast<std::size_t>(shape.width);
    const std::size_t row = width + 2 * margin, size = row * (static_cast<std::size_t>(shape.height) + 2 * margin);
    std::vector<float> away(size, far), across(size, far);
    for (int y = 0; y < shape.height; ++y)
        std::transform(shape.row(y), shape.row(y) + width, &away[(static_cast<std::size_t>(y) + margin) * row + margin],
                       [](std::uint8_t cover) {
                           const float missing = std::max(0.0F, 0.5F - static_cast<float>(cover) / 255);
                           return cover == 0 ? far : missing * missing;
                       });
    const auto nearest = [&](const std::vector<float>& from, std::vector<float>& to, std::ptrdiff_t step) {
        const std::size_t first = margin * row, last = size - first;
        for (std::ptrdiff_t i = -reach; i <= reach; ++i) {
            const float* neighbour = from.data() + i * step;
            for (std::size_t at = first; at < last; ++at)
                to[at] = std::min(to[at], neighbour[at] + static_cast<float>(i * i));
        }
    };
    // Squares add up over the two passes: 3 across and 4 down make 9 + 16 = 25, a distance of 5.
    nearest(away, across, 1);
    std::ranges::fill(away, far);
    nearest(across, away, static_cast<std::ptrdiff_t>(row));

    Mask result(shape.width, shape.height);
    for (int y = 0; y < shape.height; ++y) {
        const float* squared = &away[(static_cast<std::size_t>(y) + margin) * row + margin];
        std::transform(squared, squared + width, result.row(y), [by](float distance) {
            // The rim is one pixel soft: grown by 2, a distance of 1.5 is still full, 2 is half
            // and 2.5 is empty.
            return static_cast<std::uint8_t>(255 * std::clamp(by + 0.5F - std::sqrt(distance), 0.0F, 1.0F));
        });
    }
    return result;
}

// A pixel is lit where its neighbour to the upper left is covered less.
Mask litEdge(const Mask& shape, int width) { return edge(shape, -width, -width); }
Mask darkEdge(const Mask& shape, int width) { return edge(shape, width, width); }
