/*
 * Gives pictures of heat the colours that light/colors.json lists under a name. A wish goes to
 * `paint`, which picks the colours, gets the heat from a file or from a pictogram by way of
 * `heated`, and answers with a size and a function that does the work once called. In between, the
 * lowest byte of a pixel is its heat, the index into the inks.
 */
#include <cmath>

#include "platform/canvas.hpp"
#include "platform/console.hpp"
#include "platform/files.hpp"
#include "platform/painters.hpp"

namespace {

using Inks = std::array<std::uint32_t, 256>;  // for each heat

// Colours for cold to white-hot. What shines is added to the picture behind it, what is solid covers it.
Inks mixInks(const Value& colors, bool solid) {
    // The colours are spread evenly over the heat: with three of them, heat 64 gives `at` 0.5,
    // halfway from the first to the second. There must be at least one, which `paint` sees to.
    Inks inks;
    const auto steps = static_cast<float>(colors.size()) - 1;
    for (std::size_t heat = 0; heat < inks.size(); ++heat) {
        const float hot = static_cast<float>(heat) / 255, at = hot * steps;
        const auto low = static_cast<std::size_t>(at);
        const Color color = mix(toColor(colors[low].text()),
                                toColor(colors[std::min(low + 1, colors.size() - 1)].text()), at - std::floor(at));
        // Solid colours are opaque from heat 64 on, shining ones from 170.
        const float opacity = std::min(1.0F, hot * (solid ? 4.0F : 1.5F));
        inks[heat] = static_cast<std::uint32_t>(color.r | color.g << 8 | color.b << 16) |
                     static_cast<std::uint32_t>(std::lround(opacity * 255)) << 24;
    }
    return inks;
}

// `heated` pads by this and `heatOf` announces the size with it, so both must use the same: a
// figure 60 wide becomes 80.
int lightAround(int width) { return width / 6; }

// A pictogram as a glowing figure: its edges are hottest, and a soft light is around it.
Bitmap heated(const Bitmap& shape) {
    const int pad = lightAround(shape.width);
    const Mask figure = padded(Mask(shape), pad);
    const Mask light = blurred(figure, static_cast<float>(pad) / 2),
               inside = blurred(figure, static_cast<float>(pad) / 4);
    Bitmap heat(figure.width, figure.height);
    for (std::size_t i = 0; i < heat.pixels.size(); ++i) {
        // Deep inside, where all covers are 255, the body gives 69 and the light 85, together 154.
        // At an edge, with both blurs near 128, it is 161 and 42, so 203.
        const int body = figure.cover[i] * (350 - inside.cover[i]) / 350;
        heat.pixels[i] = static_cast<std::uint32_t>(std::min(255, light.cover[i] / 3 + body));
    }
    return heat;
}

class Lights {
public:
    Lights(Pictures& pictures, const Files& files) : pictures_(pictures), files_(files) {}

    // "fire/burst/3" is the picture "light/burst/3.png", which holds only heat, in the colours of fire.
    // "ice/icon:wolf/90" is a pictogram.
    Pictures::Painted paint(std::string_view wish) {
        const std::size_t end = std::min(wish.find('/'), wish.size());
        const std::string_view color = wish.substr(0, end);
        if (!colors_) colors_ = files_.readJson("light/colors.json").value_or(Value(Value::Map()));
        const bool solid = static_cast<bool>(colors_["solid"][color]);
        const Value& colors = colors_[solid ? "solid" : "shining"][color];
        if (colors.size() == 0) return {};

        const Pictures::Painted heat = heatOf(wish.substr(std::min(end + 1, wish.size())));
        if (!heat.later) return {};
        // `colors` refers into `colors_`, which must stay as it is until the painting is done.
        return {.shines = !solid, .size = heat.size, .later = [&colors, solid, paint = heat.later] {
                    const Inks inks = mixInks(colors, solid);
                    Bitmap bitmap = paint();
                    for (std::uint32_t& pixel : bitmap.pixels) pixel = inks[pixel & 255];
                    return bitmap;
                }};
    }

private:
    Pictures::Painted heatOf(std::string_view name) {
        if (!name.starts_with("icon:")) return pictureFile(files_, text("light/", name, ".png"));
        const PictureRef figure = pictures_.get(std::string(name));
        if (!figure) return {};
        const float around = 2 * static_cast<float>(lightAround(static_cast<int>(figure->size.width)));
        return {.size = {figure->size.width + around, figure->size.height + around},
                .later = [figure] { return heated(figure->bitmap()); }};
    }

    Pictures& pictures_;
    const Files& files_;
    Value colors_;
};

}  // namespace

void addLights(Pictures& pictures, const Files& files) {
    const auto lights = std::make_shared<Lights>(pictures, files);
    pictures.addPainter("light", [lights](std::string_view wish) { return lights->paint(wish); });
}
