#pragma once
#include "game/base/colors.hpp"

// The colour of a quality, bright enough for letters on dark ground.
inline Color nameColor(std::int32_t quality) {
    const Color full = COLOR(quality);
    const auto lit = [](std::uint8_t part) { return static_cast<std::uint8_t>(part + (255 - part) * 35 / 100); };
    return {lit(full.r), lit(full.g), lit(full.b)};
}
