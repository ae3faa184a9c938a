/*
 * Looks up worn pieces and their gems in the stores at each call and keeps nothing itself. Slot
 * and part are read out of the index under which a piece or gem is stored.
 */
#include "game/cache/worn.hpp"

#include "game/cache/gear_cache.hpp"
#include "game/cache/gems_cache.hpp"
#include "message/rules/gems.hpp"

std::map<std::int32_t, std::shared_ptr<PackItem>> wornBy(std::int32_t slot) {
    std::map<std::int32_t, std::shared_ptr<PackItem>> worn;
    for (const auto& [index, piece] : cache::Equipment().getEquitpmentDataInfo())
        if (WornPlace::at(index).slot == slot) worn[WornPlace::at(index).part] = piece;
    return worn;
}

std::optional<WornPlace> nextWorn(WornPlace from, int way, const std::function<bool(const PackItem&)>& isWanted) {
    constexpr std::int32_t cells = lineUpPlaces * wornParts;
    // Slot and part become one cell from 0, so that a step can cross from one fighter to the next.
    std::int32_t cell = (from.slot - 1) * wornParts + from.part - 1;
    for (std::int32_t steps = 0; steps < cells; ++steps) {
        // Adding cells keeps the remainder from going negative: one step back from cell 0 gives
        // the last cell. With steps of one, the starting piece is tried last.
        cell = (cell + way + cells) % cells;
        const WornPlace next{cell / wornParts + 1, cell % wornParts + 1};
        if (const auto piece = cache::Equipment().isKey(next.index()); piece && isWanted(*piece)) return next;
    }
    return {};
}

PropertyMap gemGifts(WornPlace place) {
    Gems gems;
    for (const auto& [index, gem] : cache::stoneSystem().getStoneUseInfo())
        if (const GemPlace at = GemPlace::at(index); at.slot == place.slot && at.part == place.part)
            gems[index] = gem.get();
    return worthOfGems(gems);
}
