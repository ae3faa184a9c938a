#pragma once
// What the screens of the world map are opened with, and what they tell it. They need no map that is open: what
// concerns the player is in the cache.
#include "message/rules/map.hpp"

struct MapPlaceWanted {  // the map goes there, and looks who is there now
    Tile tile;
};
struct MapLookWanted {  // it looks once more at what it shows
    double delay{};
};

struct NoticesPage {  // of what the cache holds
    std::int32_t page{2};
};
