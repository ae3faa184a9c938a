/*
 * Turns the colour numbers into colours, with one table for each use and one shared lookup that
 * keeps the number within the table. The tables are independent: 1 is white for qualities but {0,
 * 222, 255} for text, so a number has a meaning only together with its function. Everything is
 * constexpr and can be worked out while compiling.
 */
#pragma once
// The colours that data and screens name by their number, from 1. A number beyond the list means its nearest.
#include <algorithm>
#include <array>

#include "platform/geometry.hpp"

// Numbers start at 1 and places at 0, hence the subtraction. The number is limited before it
// becomes unsigned, or a negative one would turn into a huge place. For 8 colours, 0 and -3 lead
// to place 0, and 9 to place 7. The list must not be empty.
template <std::size_t count>
constexpr Color colorOf(const std::array<Color, count>& colors, std::int32_t number) {
    return colors[static_cast<std::size_t>(std::clamp<std::int32_t>(number, 1, count) - 1)];
}

// Of qualities: an item's name has the colour of its quality.
constexpr Color COLOR(std::int32_t quality) {
    // Raise the 8 together with the list: too many colours do not compile, but too few leave
    // default ones at the end, and numbers that are too high would then get those.
    constexpr std::array<Color, 8> colors{{{255, 255, 255},
                                           {0, 255, 18},
                                           {0, 222, 255},
                                           {255, 0, 192},
                                           {255, 132, 0},
                                           {201, 107, 255},
                                           {255, 0, 0},
                                           {246, 255, 0}}};
    return colorOf(colors, quality);
}

// Of what is written on dark panels, and from 11 on, on light ones.
constexpr Color COLOR_TEXT(std::int32_t number) {
    // The place in the list is the number, so new colours belong at the end. 2 and 5 are the same
    // white, but removing one would shift all that follow.
    constexpr std::array<Color, 17> colors{{{0, 222, 255},
                                            {255, 255, 255},
                                            {161, 161, 161},
                                            {254, 224, 192},
                                            {255, 255, 255},
                                            {0, 255, 18},
                                            {246, 255, 0},
                                            {255, 0, 0},
                                            {0, 255, 0},
                                            {255, 192, 0},
                                            {129, 71, 7},
                                            {104, 27, 6},
                                            {0, 0, 0},
                                            {255, 132, 0},
                                            {99, 45, 1},
                                            {0, 65, 6},
                                            {0, 4, 36}}};
    return colorOf(colors, number);
}

constexpr Color COLOR_BUTTON_FONT(std::int32_t number) {
    // 1 and 4 are alike, as are 2 and 6; each still needs its own place. Everything above 11 gets
    // the last, {211, 163, 255}.
    constexpr std::array<Color, 11> colors{{{0, 36, 68},
                                            {255, 255, 255},
                                            {77, 31, 1},
                                            {0, 36, 68},
                                            {49, 6, 45},
                                            {255, 255, 255},
                                            {46, 46, 46},
                                            {255, 245, 189},
                                            {103, 30, 5},
                                            {0, 156, 255},
                                            {211, 163, 255}}};
    return colorOf(colors, number);
}

// Of the runs in rich texts.
constexpr Color G_COLOR_FOR(std::int32_t number) {
    // 13 and 16 are the same green. As 16 is also the last, a number that is too high comes out in
    // that green, while 0 and below give white.
    constexpr std::array<Color, 16> colors{{{255, 255, 255},
                                            {2, 108, 0},
                                            {3, 100, 140},
                                            {156, 0, 162},
                                            {207, 78, 1},
                                            {191, 0, 0},
                                            {191, 255, 0},
                                            {132, 132, 132},
                                            {0, 0, 0},
                                            {104, 27, 6},
                                            {255, 255, 0},
                                            {255, 165, 0},
                                            {0, 255, 18},
                                            {255, 0, 0},
                                            {0, 222, 255},
                                            {0, 255, 18}}};
    return colorOf(colors, number);
}
