#pragma once
// The banner of a guild: it has chosen one of three signs.
#include <cstdint>
#include <string>

#include "platform/text.hpp"

inline std::string emblemOf(std::int32_t icon, int size = 72) {
    constexpr int qualities[] = {5, 6, 3};
    const int quality = icon >= 1 && icon <= 3 ? qualities[icon - 1] : 1;
    return text("theme:flag?list=emblems&figure=", icon, "&quality=", quality, "&size=", size);
}
