/*
 * Gathers the player's level, vip and money and the things from the bag, material, equipment and
 * stone stores into one value.
 */
#include "game/cache/means.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/cache/gear_cache.hpp"
#include "game/cache/gems_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"

Means means() {
    Means held{.level = cache::Player().getLevel(),
               .vip = cache::Player().getVip(),
               .money = cache::Fortune().getFortuneInfo()};
    const auto add = [&held](const PackSlots& slots) {
        // Plain pointers own nothing, so the list must not be kept past a change in the stores.
        for (const auto& [index, thing] : slots) held.things.push_back(thing.get());
    };
    for (const auto& [kind, slots] : cache::Pack().getPackInfo()) add(slots);
    add(cache::Material().getMaterialData());
    add(cache::Equipment().getEquitpmentDataInfo());
    add(cache::stoneSystem().getStoneInfo());
    return held;
}
