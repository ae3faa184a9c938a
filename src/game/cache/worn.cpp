#include "game/cache/worn.hpp"

#include "game/cache/equipment_cache.hpp"

std::map<std::int32_t, std::shared_ptr<PackItem>> wornBy(std::int32_t slot) {
    std::map<std::int32_t, std::shared_ptr<PackItem>> worn;
    for (const auto& [index, piece] : cache::Equipment().getEquitpmentDataInfo())
        if (WornPlace::at(index).slot == slot) worn[WornPlace::at(index).part] = piece;
    return worn;
}
