#pragma once
// The world map: bases, resources and bosses on a field of tiles, and the time machines that fly between them. Tiles go
// by the ids of the grid, see `WorldGrid`.
#include "message/item.hpp"
#include "message/player.hpp"

namespace map_status {
enum Code : int {
    tidying = -1,  // nobody can enter
    tooFewNodes = 20010010,
    tooFewTools = 20010011,
    taken = 20010232,  // somebody lives there
    flyingThere = 21700002,
    stillOut = 21700003,
    heldByFriends = 21700004,  // or by himself
    bossGone = 21700005,       // or dead
    noFlights = 21700006,
    tooFar = 21700009,
};
}

// What stands on a tile.
struct MapGrid {
    std::int32_t gridId{}, gridModelId{};  // see `MapModelRow`
    Id64 crossRoleId;                      // whose it is, or who holds it
    std::string showName, guildName;
    std::int32_t imgId{};      // of a base: its owner's head code
    std::int32_t resLev{};     // of a boss, too
    std::int64_t leftNum{};    // to collect; 0: nothing
    std::int32_t bossModel{};  // 0: no boss
    std::int32_t die{};        // of a boss; 1: it is dead
    FIELDS(MapGrid, gridId, gridModelId, crossRoleId, showName, guildName, imgId, resLev, leftNum, bossModel, die);
};

// A time machine on its way. What it has flown, and its speed, are in ten-thousandths of a point.
struct MapFlight {
    Id64 eventId;  // its owner's
    std::int32_t srcGridId{}, tarGridId{}, planId{};
    std::int64_t sumDistance{}, moveDistance{}, speed{};
    std::string roleName, guildName;
    std::int32_t isBack{};
    FIELDS(MapFlight, eventId, srcGridId, tarGridId, planId, sumDistance, moveDistance, speed, roleName, guildName,
           isBack);
};

// What the player collects. Its speed is in ten-thousandths.
struct MapTask {
    std::int32_t gridId{}, modelId{}, resLev{};
    std::int64_t collectSumNum{}, collectNum{}, collectSpeed{};
    std::int64_t lastColletTime{};  // when he began
    FIELDS(MapTask, gridId, modelId, resLev, collectSumNum, collectNum, collectSpeed, lastColletTime);
};

struct MapBoss {
    std::int32_t gridId{}, bossModel{}, resLev{}, x{}, y{}, die{};
    FIELDS(MapBoss, gridId, bossModel, resLev, x, y, die);
};

// --- the map ---

struct MapAsk {
    static constexpr int id = 128001;
    FIELDS(MapAsk);

    bool opens{};  // the screen, with the answer. The client's own
};
struct MapReply {
    static constexpr int id = 528001;
    std::vector<MapGrid> maps;  // around the own base
    std::int32_t mineGridId{};
    std::vector<MapTask> mineTasks;
    std::vector<MapBoss> bossList;
    std::vector<MapFlight> viewEvent;
    std::int32_t planId{};       // the own machine, see `MachineRow`
    std::int32_t planCount{};    // flights left
    std::int64_t leftRecTime{};  // seconds until one more
    std::int32_t todayBuyCount{}, imgId{};
    FIELDS(MapReply, maps, mineGridId, mineTasks, bossList, viewEvent, planId, planCount, leftRecTime, todayBuyCount,
           imgId);
};

struct MapWindowAsk {
    static constexpr int id = 128002;
    std::int32_t leftDownX{}, leftDownY{};  // may lie beyond the map
    FIELDS(MapWindowAsk, leftDownX, leftDownY);
};
struct MapWindowReply {
    static constexpr int id = 528002;
    std::vector<MapGrid> maps;
    std::vector<MapFlight> viewEvents;
    FIELDS(MapWindowReply, maps, viewEvents);
};

struct MapTasksAsk {
    static constexpr int id = 128011;
    std::int32_t x{}, y{};  // where the own machine has just landed; else 0
    FIELDS(MapTasksAsk, x, y);
};
struct MapTasksReply {
    static constexpr int id = 528011;
    std::vector<MapTask> mineTask;
    std::vector<MapBoss> bossList;
    FIELDS(MapTasksReply, mineTask, bossList);
};

// --- the time machine ---

struct DispatchAsk {
    enum Type : std::int32_t { go = 1, recall };
    static constexpr int id = 128004;
    std::int32_t gridX{-1}, gridY{-1}, opType{};
    Id64 eventId{0, 0xFFFFFFFF};  // of the flight that is called back; else -1
    FIELDS(DispatchAsk, gridX, gridY, opType, eventId);
};
struct DispatchReply {
    static constexpr int id = 528004;
    std::int32_t planCount{};
    std::int64_t leftRecTime{};
    std::vector<MapFlight> mineEvents;
    FIELDS(DispatchReply, planCount, leftRecTime, mineEvents);
};

struct BuyFlightAsk {
    static constexpr int id = 128014;
    FIELDS(BuyFlightAsk);
};
struct BuyFlightReply {
    static constexpr int id = 528014;
    std::int32_t planCount{};
    std::int64_t leftRecTime{};
    std::int32_t todayBuyCount{};
    FIELDS(BuyFlightReply, planCount, leftRecTime, todayBuyCount);
};

struct UpgradeMachineAsk {
    static constexpr int id = 128007;
    std::int32_t planId{};  // the family
    FIELDS(UpgradeMachineAsk, planId);
};
struct UpgradeMachineReply {
    static constexpr int id = 528007;
    std::int32_t planId{}, lev{};
    FIELDS(UpgradeMachineReply, planId, lev);
};

struct FindMachineAsk {
    static constexpr int id = 128016;
    FIELDS(FindMachineAsk);
};
struct FindMachineReply {
    static constexpr int id = 528016;
    std::int32_t x{}, y{};
    FIELDS(FindMachineReply, x, y);
};

// --- bases ---

struct MoveBaseAsk {
    static constexpr int id = 128003;
    std::int32_t birthX{}, birthY{};
    FIELDS(MoveBaseAsk, birthX, birthY);
};
struct MoveBaseReply {
    static constexpr int id = 528003;
    std::int32_t mineGridId{}, birthX{}, birthY{};  // where it stands; where it stood
    FIELDS(MoveBaseReply, mineGridId, birthX, birthY);
};

struct BaseImageAsk {
    static constexpr int id = 128008;
    std::int32_t imgId{};  // see `HeadRow`
    FIELDS(BaseImageAsk, imgId);
};
struct BaseImageReply {
    static constexpr int id = 528008;
    std::int32_t imgId{};  // a head code
    FIELDS(BaseImageReply, imgId);
};

struct BaseAsk {
    static constexpr int id = 128015;
    Id64 crossRoleId;
    FIELDS(BaseAsk, crossRoleId);
};
struct BaseReply {
    static constexpr int id = 528015;
    struct Card {
        ItemId mId{};
        std::vector<Property> propertys;
        FIELDS(Card, mId, propertys);
    };
    std::int32_t planId{};
    std::vector<Card> cards;
    std::int32_t imgId{}, x{}, y{};
    std::string roleName, guildName;
    FIELDS(BaseReply, planId, cards, imgId, x, y, roleName, guildName);
};

struct FindBaseAsk {  // of somebody in a notice
    static constexpr int id = 128013;
    Id64 crossRoleId;
    FIELDS(FindBaseAsk, crossRoleId);
};
struct FindBaseReply {
    static constexpr int id = 528013;
    std::int32_t x{}, y{};
    FIELDS(FindBaseReply, x, y);
};

// --- resources ---

struct MapPoint {
    std::int32_t x{}, y{}, modelId{}, resLev{};
    std::int64_t leftNum{}, collectSpeed{};
    std::int64_t collectedNum{};  // by who holds it
    std::string robName, robGuild;
    std::int64_t power{};
    std::int32_t weekCoef{};   // how much of his power he has there, in percent
    std::int32_t sameGuild{};  // 1: the player's, too
    FIELDS(MapPoint, x, y, modelId, resLev, leftNum, collectSpeed, collectedNum, robName, robGuild, power, weekCoef,
           sameGuild);
};

struct GridAsk {
    static constexpr int id = 128010;
    std::int32_t gridId{};
    FIELDS(GridAsk, gridId);
};
struct GridReply {
    static constexpr int id = 528010;
    MapPoint result;
    std::int32_t me{};  // 1: the player holds it
    FIELDS(GridReply, result, me);
};
struct PointAsk {
    static constexpr int id = 128006;
    std::int32_t x{}, y{};
    FIELDS(PointAsk, x, y);
};
struct PointReply {
    static constexpr int id = 528006;
    MapPoint result;
    std::int32_t me{};
    FIELDS(PointReply, result, me);
};

struct LeavePointAsk {
    static constexpr int id = 128005;
    std::int32_t gridX{}, gridY{}, opType{11};
    FIELDS(LeavePointAsk, gridX, gridY, opType);
};
struct LeavePointReply {
    static constexpr int id = 528005;
    FIELDS(LeavePointReply);
};

// --- bosses ---

struct FieldBossAsk {
    static constexpr int id = 128017;
    std::int32_t gridId{};
    FIELDS(FieldBossAsk, gridId);
};
struct FieldBossReply {
    static constexpr int id = 528017;
    std::int32_t gridId{}, bossModel{}, bossLev{};
    std::int64_t maxHp{}, curHp{};
    std::int32_t die{};
    FIELDS(FieldBossReply, gridId, bossModel, bossLev, maxHp, curHp, die);
};

struct FieldBossRanksAsk {
    static constexpr int id = 128018;
    std::int32_t gridId{};
    FIELDS(FieldBossRanksAsk, gridId);
};
struct FieldBossRanksReply {
    static constexpr int id = 528018;
    struct Striker {
        std::string roleName;
        std::int64_t hurt{};
        std::string guidName;
        FIELDS(Striker, roleName, hurt, guidName);
    };
    std::vector<Striker> rankList;
    std::int64_t myHurt{};
    std::int32_t myRank{};          // 0: none
    std::string atkName, atkGuild;  // who gave it the last blow
    FIELDS(FieldBossRanksReply, rankList, myHurt, myRank, atkName, atkGuild);
};

// --- what happened ---

// Lines with "#" between their fields: the template (see `MapEventRow`), the battle and the other player, each of them
// 0 if there is none, and what fills the template.
struct MapNoticesAsk {
    static constexpr int id = 128009;
    FIELDS(MapNoticesAsk);
};
struct MapNoticesReply {
    static constexpr int id = 528009;
    std::vector<std::string> selfs, alls;
    FIELDS(MapNoticesReply, selfs, alls);
};
