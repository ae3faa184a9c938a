#pragma once
// Duels with players of other towns. A season takes a week. Everybody fights in one of four groups, and each victory
// gives him a score there. Names carry the town before the first point.
#include "message/fight.hpp"
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    CROSS_AWARDS = 40803,  // cross-server duel awards
    CROSS_WAR = 40804,     // cross-server duel
};
}
namespace duels {
inline constexpr std::int32_t groups = 4;    // the strongest are in the first
enum Band : std::int32_t { near = 1, far };  // how far ahead of the player an opponent stands
}  // namespace duels

struct DuelSelf {
    std::int32_t group{}, rank{}, lev{};  // rank 0: he has no score yet
    std::string crossRoleName;
    std::int64_t duelScore{};
    FIELDS(DuelSelf, group, rank, lev, crossRoleName, duelScore);
};
struct DuelLeader {
    std::string crossRoleName;
    std::int64_t duelScore{};
    std::int32_t lev{};
    FIELDS(DuelLeader, crossRoleName, duelScore, lev);
};
struct DuelOpponent {
    std::int32_t vsIndex{}, vsLev{};  // a place in the list; a band
    Id64 crossRoleId;                 // below 10000: a machine of the player's own town
    std::string crossRoleName;
    std::int32_t lev{};
    std::int64_t roleIcon{};
    FIELDS(DuelOpponent, vsIndex, vsLev, crossRoleId, crossRoleName, lev, roleIcon);
};

struct DuelSeasonAsk {
    static constexpr int id = 129801;
    std::int32_t group{};  // whose leaders are told; 0: the player's own
    FIELDS(DuelSeasonAsk, group);
};
struct DuelSeasonReply {
    static constexpr int id = 529801;
    std::int64_t calcLeftTime{};  // seconds until the season is over; 0: there is none
    std::int32_t group{};
    DuelSelf myInfo;
    std::int64_t nextRecTime{}, lastRefreshTime{};  // seconds until a challenge is back; a time of the server
    std::int32_t chalengeCount{}, chalengeBuyCount{};
    std::int32_t tip{};  // 1: he doesn't know his group yet
    std::vector<DuelOpponent> vsList;
    std::vector<DuelLeader> groupTopList;
    FIELDS(DuelSeasonReply, calcLeftTime, group, myInfo, nextRecTime, lastRefreshTime, chalengeCount, chalengeBuyCount,
           tip, vsList, groupTopList);
};

struct DuelFightAsk {
    static constexpr int id = 129802;
    std::int32_t vsIndex{};
    FIELDS(DuelFightAsk, vsIndex);
};
struct DuelFightReply {
    static constexpr int id = 529802;
    FightReport fightReport;
    std::int64_t gotDuelScore{}, gotRy{};
    std::int32_t dshu{};  // 0: it has given no score
    FIELDS(DuelFightReply, fightReport, gotDuelScore, gotRy, dshu);
};

struct DuelOpponentsAsk {  // others
    static constexpr int id = 129803;
    FIELDS(DuelOpponentsAsk);
};
struct DuelOpponentsReply {
    static constexpr int id = 529803;
    std::int64_t lastRefreshTime{};
    std::vector<DuelOpponent> vsList;
    FIELDS(DuelOpponentsReply, lastRefreshTime, vsList);
};

struct DuelAwardsAsk {
    static constexpr int id = 129804;
    enum Type : std::int32_t { list = 1, claim };
    std::int32_t reqType{list}, awardIndex{};  // a row of duel_target_awards
    FIELDS(DuelAwardsAsk, reqType, awardIndex);
};
struct DuelAwardsReply {
    static constexpr int id = 529804;
    std::map<std::int32_t, std::int32_t> signMap;  // by the rows: 1, it has been claimed
    std::int32_t winTimes{};
    ItemEntries items;  // that he has just been given
    FIELDS(DuelAwardsReply, signMap, winTimes, items);
};

struct DuelRecordsAsk {
    static constexpr int id = 129805;
    FIELDS(DuelRecordsAsk);
};
struct DuelRecordsReply {
    static constexpr int id = 529805;
    // Five parts between signs #: when, who, against whom, above 0 if the first one has won, and his score. The newest
    // stands last.
    std::vector<std::string> records;
    FIELDS(DuelRecordsReply, records);
};

struct DuelRankAsk {
    static constexpr int id = 129806;
    std::int32_t group{};  // 0: the player's own
    FIELDS(DuelRankAsk, group);
};
struct DuelRankReply {
    static constexpr int id = 529806;
    std::int32_t group{};
    std::vector<DuelLeader> groupTopList;
    DuelSelf myInfo;
    FIELDS(DuelRankReply, group, groupTopList, myInfo);
};

struct BuyChallengeAsk {
    static constexpr int id = 129807;
    FIELDS(BuyChallengeAsk);
};
struct BuyChallengeReply {
    static constexpr int id = 529807;
    std::int64_t nextRecTime{};
    std::int32_t chalengeCount{}, chalengeBuyCount{};
    FIELDS(BuyChallengeReply, nextRecTime, chalengeCount, chalengeBuyCount);
};
