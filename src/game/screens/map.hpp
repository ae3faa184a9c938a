#pragma once
// What the screens of the world map are opened with, and what they tell it. They need no map that is open: what
// concerns the player is in the cache.
#include "game/base/view_name.hpp"
#include "message/rules/map.hpp"

VIEW_NAME(DWORLDREWARD, "dworld.DWorldReward")
VIEW_NAME(DWORLD_AIR_MSG, "dworld.DWorldAirView")
VIEW_NAME(DWORLD_BOSS, "dworld.DWorldBossView")
VIEW_NAME(DWORLD_BOSS_TASK, "dworld.DWorldBossTasks")
VIEW_NAME(DWORLD_DEC, "dworld.DWorldGameDec")
VIEW_NAME(DWORLD_MAIN, "dworld.DWorldMainView")
VIEW_NAME(DWORLD_MB_MSG, "dworld.DWorldMsgView")
VIEW_NAME(DWORLD_MB_SOURE, "dworld.DWorldMBView")
VIEW_NAME(DWORLD_NOTICE_MSG, "dworld.DWorldNotice")
VIEW_NAME(DWORLD_ROLE_MSG, "dworld.DWorldRoleView")
VIEW_NAME(DWORLD_SELF, "dworld.DWorldPosView")
VIEW_NAME(DWORLD_SELF_TOWAR, "dworld.DWorldToWarView")
VIEW_NAME(DWORLD_TASK, "dworld.DWorldTasks")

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
