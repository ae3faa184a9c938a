#include "platform/canvas.hpp"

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

// Turns the squared distances of one line into those that take its other pixels into account: the lower envelope of
// the parabolas that stand on them.
class Nearest {
public:
    explicit Nearest(int longest)
        : values_(static_cast<std::size_t>(longest)), feet_(values_.size()), ends_(values_.size() + 1) {}

    void along(float* line, int count, int step) {
        const auto meeting = [&](int left, int right) {
            return (value(right) + sqr(right) - value(left) - sqr(left)) / static_cast<float>(2 * (right - left));
        };
        for (int i = 0; i < count; ++i) value(i) = line[i * step];
        std::size_t last = 0;
        feet_[0] = 0;
        ends_[0] = -1e9F;
        for (int i = 1; i < count; ++i) {
            while (last > 0 && meeting(feet_[last], i) <= ends_[last]) --last;
            const float end = meeting(feet_[last], i);
            feet_[++last] = i;
            ends_[last] = end;
        }
        ends_[last + 1] = 1e9F;
        for (int i = 0, foot = 0; i < count; ++i) {
            while (ends_[static_cast<std::size_t>(foot) + 1] < static_cast<float>(i)) ++foot;
            const int from = feet_[static_cast<std::size_t>(foot)];
            line[i * step] = sqr(i - from) + value(from);
        }
    }

private:
    static float sqr(int number) { return static_cast<float>(number * number); }
    float& value(int i) { return values_[static_cast<std::size_t>(i)]; }

    std::vector<float> values_;
    std::vector<int> feet_;
    std::vector<float> ends_;
};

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
    const auto opacity = static_cast<std::uint32_t>(std::clamp(ink.opacity, 0.0F, 1.0F) * 256);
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

Mask padded(const Mask& shape, int by) {
    Mask result(shape.width + 2 * by, shape.height + 2 * by);
    for (int y = 0; y < shape.height; ++y) std::copy_n(shape.row(y), shape.width, result.row(y + by) + by);
    return result;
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
    // Squared distances to the shape, exact in two passes; half covered pixels lie half a pixel closer.
    constexpr float far = 1e9F;
    std::vector<float> away(shape.cover.size());
    std::transform(shape.cover.begin(), shape.cover.end(), away.begin(), [](std::uint8_t cover) {
        const float missing = std::max(0.0F, 0.5F - static_cast<float>(cover) / 255);
        return cover == 0 ? far : missing * missing;
    });
    Nearest nearest(std::max(shape.width, shape.height));
    for (int x = 0; x < shape.width; ++x) nearest.along(away.data() + x, shape.height, shape.width);
    for (int y = 0; y < shape.height; ++y) nearest.along(away.data() + y * shape.width, shape.width, 1);

    Mask result(shape.width, shape.height);
    std::transform(away.begin(), away.end(), result.cover.begin(), [by](float squared) {
        return static_cast<std::uint8_t>(255 * std::clamp(by + 0.5F - std::sqrt(squared), 0.0F, 1.0F));
    });
    return result;
}

Mask litEdge(const Mask& shape, int width) { return edge(shape, -width, -width); }
Mask darkEdge(const Mask& shape, int width) { return edge(shape, width, width); }
