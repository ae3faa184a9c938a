#pragma once
// Papers from the bag that switch something on:
//     const ItemUse paper{item_id::MONTH_CARD, [](Player& player) { ... }};
// What one does gives a status; it is used up in any case.
#include "server/player.hpp"

struct ItemUse {
    static constexpr int runsAlready = 21070031;  // diamonds came in its place, and the client says so

    ItemUse(ItemId paper, int (*use)(Player&));
};
