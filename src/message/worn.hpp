#pragma once
// Where the fighters of the line-up wear things. Places have numbers, as all slots do.
#include <algorithm>

#include "message/item_bands.hpp"

inline constexpr std::int32_t lineUpPlaces = 6;  // the battlefield has as many cells for them, and as many can help
inline constexpr std::int32_t firstSpiritPart = 5, wornParts = 6;  // gear comes first

struct WornPlace {
    std::int32_t slot{};  // of the line-up, from 1
    std::int32_t part{};  // likewise

    constexpr std::int32_t index() const {
        return static_cast<std::int32_t>(ItemBand::wornEquipment) + slot * 1000 + part;
    }
    static constexpr WornPlace at(std::int32_t index) {
        const std::int32_t place = std::max(0, index) - static_cast<std::int32_t>(ItemBand::wornEquipment);
        return {place / 1000, place % 1000};
    }
    constexpr bool operator==(const WornPlace&) const = default;
};

// A socket in what is worn there.
struct GemPlace {
    std::int32_t slot{}, part{};
    std::int32_t hole{};  // from 1

    constexpr std::int32_t index() const {
        return static_cast<std::int32_t>(ItemBand::socketedGems) + slot * 1000 + part * 100 + hole;
    }
    static constexpr GemPlace at(std::int32_t index) {
        const std::int32_t place = std::max(0, index) - static_cast<std::int32_t>(ItemBand::socketedGems);
        return {place / 1000, place % 1000 / 100, place % 100};
    }
    constexpr bool operator==(const GemPlace&) const = default;
};

constexpr bool isWorn(std::int32_t index) { return itemBand(index) == ItemBand::wornEquipment; }
