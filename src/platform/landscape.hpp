#pragma once
// Dusk landscapes behind the screens: sky, light, clouds, ridges and ground, each from a few lines of data.
#include <cstdint>

#include "platform/picture.hpp"
#include "platform/value.hpp"

Bitmap paintLandscape(const Value& mood, int width, int height, std::uint32_t seed);
