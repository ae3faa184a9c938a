#pragma once
// The war between two camps: whoever has joined one meets somebody of the other every hour, and watches it later.
#include "message/fight.hpp"

namespace property_index {
enum : std::int32_t { REAND_CAMP = 40723 };  // faction war: 1 or more shows its icon and dot
}
namespace faction_war {
enum Camp : std::int32_t { none, sun, moon };
constexpr std::int32_t other(std::int32_t camp) { return camp == sun ? moon : sun; }
inline constexpr int forgotten = 21210001;  // a match that nobody can watch any more
}  // namespace faction_war

struct CampMatch {
    Id64 rId;
    std::int64_t time{};  // of the server
    std::string sunName, moonName;
    std::int32_t sunSex{}, moonSex{};
    std::int64_t sunPower{}, moonPower{};
    std::int32_t winner{};                 // a camp
    std::int32_t isOwn{};                  // 1: the player's
    std::int64_t badges{};                 // that it brought him
    std::int32_t streak{}, endedStreak{};  // victories in a row: of the winner, and of the other one until then
    FIELDS(CampMatch, rId, time, sunName, moonName, sunSex, moonSex, sunPower, moonPower, winner, isOwn, badges, streak,
           endedStreak);
};
struct CampState {
    struct Self {
        std::int32_t camp{};  // 0: he has joined none
        std::int32_t score{}, wins{}, streak{};
        std::int64_t nextTime{};  // seconds until he fights again
        FIELDS(Self, camp, score, wins, streak, nextTime);
    };
    Self selfUserInfo;
    std::int32_t timeStatu{};  // 1: it is war
    std::int64_t leftTime{};   // seconds, until that changes
    std::int64_t sunScore{}, moonScore{};
    std::vector<CampMatch> matches;  // the newest first
    FIELDS(CampState, selfUserInfo, timeStatu, leftTime, sunScore, moonScore, matches);
};

struct CampAsk {
    static constexpr int id = 120101;
    FIELDS(CampAsk);

    bool opens{};  // a screen, with the answer. The client's own
};
struct CampReply {
    static constexpr int id = 520101;
    CampState state;
    FIELDS(CampReply, state);
};
struct CampJoinAsk {  // the smaller one
    static constexpr int id = 120102;
    FIELDS(CampJoinAsk);
};
struct CampJoinReply {
    static constexpr int id = 520102;
    CampState state;
    FIELDS(CampJoinReply, state);
};

struct CampRank {
    std::int32_t rank{};
    Id64 roleId;
    std::string roleName;
    std::int32_t roleIcon{}, camp{};
    std::int64_t score{};
    FIELDS(CampRank, rank, roleId, roleName, roleIcon, camp, score);
};
struct CampRankAsk {
    static constexpr int id = 120103;
    FIELDS(CampRankAsk);
};
struct CampRankReply {
    static constexpr int id = 520103;
    std::int32_t selfRank{};  // 0: none
    std::vector<CampRank> ranks;
    FIELDS(CampRankReply, selfRank, ranks);
};

struct CampReplayAsk {
    static constexpr int id = 120106;
    Id64 rId;
    FIELDS(CampReplayAsk, rId);
};
struct CampReplayReply {
    static constexpr int id = 520106;
    FightReport fightReport;
    FIELDS(CampReplayReply, fightReport);

    CampMatch match{};  // that is seen. The client's own
};
