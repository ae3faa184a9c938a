#pragma once
// How widgets show their pictures.
#include "platform/picture.hpp"
#include "platform/renderer.hpp"

constexpr Color dimmed{140, 135, 145};

PictureRef withFilter(const PictureRef& plain, Filter filter);
// Stretched over the area, as a nine-slice where the picture has margins. None draws nothing.
void drawOver(Renderer& renderer, const PictureRef& picture, const Rect& area, Color tint = {}, bool mirrored = false);
// A text at its own size, in the middle of the area; smaller where it would not fit.
void drawInside(Renderer& renderer, const PictureRef& text, const Rect& area, Color tint = {});
inline Rect areaOf(const Node& node) { return {0, 0, node.size().width, node.size().height}; }
