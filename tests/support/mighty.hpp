/*
 * Raises attack to 9'000'000 and health to 900'000'000 on items with a positive TEAM_SLOT,
 * reporting each through changed() after both writes.
 */
#pragma once
// A player whose line-up nobody can stand against.
#include "server/player.hpp"

inline void becomeMighty(Player& player) {
    constexpr std::int64_t strength = 9'000'000;
    for (PackItem& item : player.state<Pack>().items)
        if (item.property(item_property::TEAM_SLOT) > 0) {
            item.propertys[property_index::ATK] = strength;
            item.propertys[property_index::MAX_HP] = 100 * strength;
            player.changed(item);
        }
}
