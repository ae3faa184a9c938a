#pragma once
// How widgets show their pictures.
#include "platform/font.hpp"
#include "platform/node.hpp"
#include "platform/picture.hpp"
#include "platform/renderer.hpp"

constexpr Color dimmed{140, 135, 145};                         // pictures
constexpr Color greyed{150, 144, 158}, greyedRim{48, 44, 56};  // captions

PictureRef withFilter(const PictureRef& plain, Filter filter);
// Stretched over the area, as a nine-slice where the picture has margins. None draws nothing.
void drawOver(Renderer& renderer, const PictureRef& picture, const Rect& area, Color tint = {}, bool mirrored = false);

// With the spaces at its end, which do not count as a text's width.
float penWidth(std::string_view text, const TextStyle& style);
// On a phone, which is 65 mm wide, nobody reads smaller letters.
constexpr float leastSize = 19;
// The style with letters so small that the text fits into the width; from the least size on it wraps there.
TextStyle shrunk(std::string_view text, TextStyle style, float width);

inline Rect areaOf(const Node& node) { return {0, 0, node.size().width, node.size().height}; }
