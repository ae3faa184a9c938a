#pragma once
// What a player has to grow with. The client tells it of its player, the server of each: so one rule serves both, and
// what a screen promises is what the server grants.
#include "message/item.hpp"
#include "message/player.hpp"

struct Means {
    std::int64_t level{}, vip{};
    Money money;
    std::vector<const PackItem*> things;  // of all stores, also what is worn

    std::int64_t held(ItemId id) const;  // in the bag and the other stores, not worn
};
