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

struct MapTarget {  // DWORLD_SELF_TOWAR: where the machine is to fly
    explicit MapTarget(const MapPoint& point)
        : tile{point.x, point.y},
          name(pointName(pointKey(point.modelId, point.resLev))),
          left(point.leftNum),
          power(pointPower(pointKey(point.modelId, point.resLev))) {}
    explicit MapTarget(const FieldBossReply& boss)
        : tile(worldGrid().tileOf(boss.gridId)),
          name(fieldBossOf(fieldBossKey(boss.bossModel, boss.bossLev)).name),
          isBoss(true) {}

    Tile tile;
    std::string name;
    std::int64_t left{}, power{};  // of a field; the power of its guards
    bool isBoss{};
};

struct NoticesPage {  // of what the cache holds
    std::int32_t page{2};
};
