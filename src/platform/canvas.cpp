#include "platform/canvas.hpp"

#include <charconv>

namespace {

std::uint8_t blend(int from, int to, int share) { return static_cast<std::uint8_t>(from + (to - from) * share / 255); }

// Puts a colour of this opacity (0 to 255) over the pixel.
void cover(std::uint32_t& pixel, std::uint32_t color, std::uint32_t opacity) {
    const std::uint32_t below = pixel >> 24;
    if (opacity == 0) return;
    if (opacity == 255 || below == 0) {
        pixel = (color & 0xffffff) | opacity << 24;
        return;
    }
    const std::uint32_t rest = below * (255 - opacity) / 255, alpha = opacity + rest;
    std::uint32_t mixed = alpha << 24;
    for (int shift = 0; shift < 24; shift += 8)
        mixed |= ((color >> shift & 255) * opacity + (pixel >> shift & 255) * rest + alpha / 2) / alpha << shift;
    pixel = mixed;
}

// One pass of a running mean along lines of the mask.
void smooth(const std::uint8_t* from, std::uint8_t* to, int count, int step, int reach) {
    int sum = 0;
    const auto at = [&](int i) { return i < 0 || i >= count ? 0 : from[i * step]; };
    for (int i = -reach; i < reach; ++i) sum += at(i);
    for (int i = 0; i < count; ++i) {
        sum += at(i + reach);
        to[i * step] = static_cast<std::uint8_t>(sum / (2 * reach + 1));
        sum -= at(i - reach);
    }
}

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

Color toColor(std::string_view hex, Color otherwise) {
    if (hex.starts_with('#')) hex.remove_prefix(1);
    unsigned number{};
    if (hex.size() != 6 || std::from_chars(hex.data(), hex.data() + 6, number, 16).ptr != hex.data() + 6) return otherwise;
    return {static_cast<std::uint8_t>(number >> 16), static_cast<std::uint8_t>(number >> 8), static_cast<std::uint8_t>(number)};
}

Color mix(Color from, Color to, float share) {
    const int part = static_cast<int>(std::clamp(share, 0.0F, 1.0F) * 255);
    return {blend(from.r, to.r, part), blend(from.g, to.g, part), blend(from.b, to.b, part)};
}

void paint(Bitmap& on, const Mask& shape, const Ink& ink, int x, int y) {
    const auto opacity = static_cast<std::uint32_t>(std::clamp(ink.opacity, 0.0F, 1.0F) * 256);
    for (int row = std::max(0, -y); row < std::min(shape.height, on.height - y); ++row) {
        const Color color = mix(ink.top, ink.bottom, (static_cast<float>(row) + 0.5F) / static_cast<float>(shape.height));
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

Mask blurred(const Mask& shape, float radius) {
    const int reach = std::max(1, static_cast<int>(std::lround(radius / 2)));
    Mask result = shape, other(shape.width, shape.height);
    for (int pass = 0; pass < 3; ++pass) {
        for (int y = 0; y < shape.height; ++y) smooth(result.row(y), other.row(y), shape.width, 1, reach);
        for (int x = 0; x < shape.width; ++x)
            smooth(other.cover.data() + x, result.cover.data() + x, shape.height, shape.width, reach);
    }
    return result;
}

Mask grown(const Mask& shape, float by) {
    Mask result = blurred(shape, by);
    for (std::uint8_t& cover : result.cover) cover = static_cast<std::uint8_t>(std::min(255, std::max(0, cover - 12) * 6));
    return result;
}

Mask litEdge(const Mask& shape, int width) { return edge(shape, -width, -width); }
Mask darkEdge(const Mask& shape, int width) { return edge(shape, width, width); }
