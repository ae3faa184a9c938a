#pragma once
// The daily dungeons: which are open today, and their battles.
#include "message/fight.hpp"
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { REAND_DAYFUBEN = 40727 };  // daily dungeon attempts left
}

struct OpenDungeon {
    std::int32_t fbType{};
    std::int32_t playCount{}, vipBuyCount{};  // battles of today, and attempts that were bought
    FIELDS(OpenDungeon, fbType, playCount, vipBuyCount);
};
struct DailyDungeonsAsk {
    static constexpr int id = 121001;
    FIELDS(DailyDungeonsAsk);

    bool opens{};  // the screen, with the answer. The client's own
};
struct DailyDungeonsReply {
    static constexpr int id = 521001;
    std::vector<OpenDungeon> openFuben;  // the others are closed today
    std::int64_t time{};                 // of the server, when it wrote this
    FIELDS(DailyDungeonsReply, openFuben, time);
};

struct DungeonAttemptAsk {
    static constexpr int id = 121002;
    std::int32_t fbType{};
    FIELDS(DungeonAttemptAsk, fbType);
};
struct DungeonAttemptReply {
    static constexpr int id = 521002;
    std::int32_t vipBuyCount{};
    FIELDS(DungeonAttemptReply, vipBuyCount);
};

struct DungeonFightAsk {
    static constexpr int id = 102008;
    std::int32_t sId{};
    FIELDS(DungeonFightAsk, sId);
};
struct DungeonFightReply {
    static constexpr int id = 502008;
    static constexpr int usedUp = 21410001;
    FightReport fightReport;
    std::int32_t sId{}, playCount{};
    std::int64_t hurt{}, moneyZs{};  // damage, where it counts; diamonds
    ItemEntries items, extItems;     // for the stage, for the damage
    FIELDS(DungeonFightReply, fightReport, sId, playCount, hurt, moneyZs, items, extItems);
};
