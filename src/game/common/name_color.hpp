/*
 * Holds the name colours and lets colorOf pick the one for a quality.
 */
#pragma once
#include "game/base/colors.hpp"

// The colour of a quality, light enough for letters on dark ground.
constexpr Color nameColor(std::int32_t quality) {
    // The order ties each colour to its quality. Mails have a palette of their own in markup.cpp,
    // which a change here doesn't reach.
    constexpr std::array<Color, 8> colors{{{255, 255, 255},
                                           {112, 245, 118},
                                           {98, 228, 255},
                                           {255, 128, 218},
                                           {255, 180, 92},
                                           {216, 160, 255},
                                           {255, 134, 112},
                                           {250, 255, 100}}};
    return colorOf(colors, quality);
}
