#pragma once
// The number of an item's slot tells which store holds it.
#include <cstdint>

enum class ItemBand : std::int32_t {
    bag = 0,
    wornEquipment = 400000,
    runes = 500000,
    wornRunes = 600000,
    materials = 700000,
    fragments = 800000,  // to plunder
    gems = 900000,
    socketedGems = 1000000,
};

constexpr ItemBand itemBand(std::int32_t index) {
    for (ItemBand band : {ItemBand::socketedGems, ItemBand::gems, ItemBand::fragments, ItemBand::materials,
                          ItemBand::wornRunes, ItemBand::runes, ItemBand::wornEquipment})
        if (index >= static_cast<std::int32_t>(band)) return band;
    return ItemBand::bag;
}
