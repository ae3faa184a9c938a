#pragma once
// The stairs beyond the sea: each five fights lead a step up, or one down.
#include "message/fight.hpp"
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { READND_CROSS_COUNT = 40360 };  // cross-server duel fights
}
namespace duel_ladder {
inline constexpr std::int32_t steps = 10, series = 5;
inline constexpr std::array<ItemId, 1> invitations{221011011};  // each brings some fights
inline constexpr std::int32_t fightsBack = 40358;               // so many come back by themselves, see `vipLimit`
enum Result : std::int32_t { open, won, lost };
}  // namespace duel_ladder

struct DuelLadderAsk {
    static constexpr int id = 123001;
    FIELDS(DuelLadderAsk);
};
struct DuelLadderReply {
    static constexpr int id = 523001;
    std::int32_t roleDw{};                     // the step, from 1
    std::map<std::int32_t, std::int32_t> djs;  // results of the series, from 1
    std::int64_t shenhuen{};                   // souls won this season
    std::int32_t pointShu{}, winRate{};        // in percent
    std::int32_t figthCount{}, canBuyCount{};  // fights
    std::int64_t nextFightCountTime{};         // seconds until one comes back
    std::int64_t nextTime{};                   // until the season is over
    FIELDS(DuelLadderReply, roleDw, djs, shenhuen, pointShu, winRate, figthCount, canBuyCount, nextFightCountTime,
           nextTime);
};

struct DuelLadderFightAsk {
    static constexpr int id = 102009;
    FIELDS(DuelLadderFightAsk);
};
struct DuelLadderFightReply {
    static constexpr int id = 502009;
    FightReport fightReport;
    std::int64_t shVal{};                                            // souls that it has brought
    std::optional<std::int32_t> roleDw, pwCount, pointShu, winRate;  // pwCount: fights left
    FIELDS(DuelLadderFightReply, fightReport, shVal, roleDw, pwCount, pointShu, winRate);
};
struct DuelLadderReplay {  // one of the fights, seen again
    static constexpr int id = 523013;
    FightReport fightReport;
    std::string atkRoleName, defRoleName;
    FIELDS(DuelLadderReplay, fightReport, atkRoleName, defRoleName);
};
