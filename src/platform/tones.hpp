#pragma once
// Colours by their names in the theme.
#include "platform/geometry.hpp"

namespace tone {
#define TONE(name, ...) inline constexpr Color name{__VA_ARGS__};
#include "platform/tones.def"
#undef TONE
}  // namespace tone
