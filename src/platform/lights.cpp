#include <cmath>

#include "platform/canvas.hpp"
#include "platform/files.hpp"
#include "platform/painters.hpp"

namespace {

using Inks = std::array<std::uint32_t, 256>;  // for each heat

// Colours for cold to white-hot. What shines is added to the picture behind it, what is solid covers it.
Inks mixInks(const Value& colors, bool solid) {
    Inks inks;
    const auto steps = static_cast<float>(colors.size()) - 1;
    for (std::size_t heat = 0; heat < inks.size(); ++heat) {
        const float hot = static_cast<float>(heat) / 255, at = hot * steps;
        const auto low = static_cast<std::size_t>(at);
        const Color color = mix(toColor(colors[low].text()),
                                toColor(colors[std::min(low + 1, colors.size() - 1)].text()), at - std::floor(at));
        const float opacity = std::min(1.0F, hot * (solid ? 4.0F : 1.5F));
        inks[heat] = static_cast<std::uint32_t>(color.r | color.g << 8 | color.b << 16) |
                     static_cast<std::uint32_t>(std::lround(opacity * 255)) << 24;
    }
    return inks;
}

class Lights {
public:
    explicit Lights(const Files& files) : files_(files) {}

    // "fire/burst/3" is the picture "light/burst/3.png", which holds only heat, in the colours of fire.
    Pictures::Painted paint(std::string_view wish) {
        const std::size_t end = std::min(wish.find('/'), wish.size());
        const std::string_view color = wish.substr(0, end);
        if (!colors_) colors_ = files_.readJson("light/colors.json").value_or(Value(Value::Map()));
        const bool solid = static_cast<bool>(colors_["solid"][color]);
        const Value& colors = colors_[solid ? "solid" : "shining"][color];
        const auto heat = files_.read(text("light", wish.substr(end), ".png"));
        if (colors.size() == 0 || !heat) return {};

        const Inks inks = mixInks(colors, solid);
        Bitmap bitmap = decodePicture(*heat);
        for (std::uint32_t& pixel : bitmap.pixels) pixel = inks[pixel & 255];
        return {std::move(bitmap), {}, !solid};
    }

private:
    const Files& files_;
    Value colors_;
};

}  // namespace

void addLights(Pictures& pictures, const Files& files) {
    const auto lights = std::make_shared<Lights>(files);
    pictures.addPainter("light", [lights](std::string_view wish) { return lights->paint(wish); });
}
