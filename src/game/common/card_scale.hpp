#pragma once
#include "message/item.hpp"

// How large a card stands in battle. The fourth digit of its picture's id is its quality, the ninth its stage: better
// cards are taller, and each stage adds a little.
inline float G_CardScale(std::int64_t image) {
    const auto quality = static_cast<float>(image / 100'000 % 10), stage = static_cast<float>(image % 10);
    return 0.82F + 0.02F * quality + 0.03F * stage;
}
float G_GardChange(const PackItem& card);  // of a card that somebody owns, at its stage
