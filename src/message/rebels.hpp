#pragma once
// The rebel army: bosses that turn up on the road of the campaign. Whoever knows of one can fight it, until it is
// beaten or has slipped away.
#include "message/fight.hpp"
#include "message/item.hpp"
#include "platform/calendar.hpp"

namespace property_index {
enum : std::int32_t {
    ATT40786 = 40786,  // rebel army bosses found
    ATT40787 = 40787,  // rebel army points rewards claimable
};
}

struct RebelBoss {
    Id64 bossId;  // the role that has found it
    std::string finder;
    std::int32_t bossColor{};  // see `RebelRow`
    std::int32_t level{};
    std::int64_t curHp{}, maxHp{};
    std::int64_t escapeTime{};  // of the server
    std::int32_t share{};       // 1: others were called
    FIELDS(RebelBoss, bossId, finder, bossColor, level, curHp, maxHp, escapeTime, share);

    static constexpr std::int64_t stays = 2 * 3600;  // seconds
    bool isThere(std::int64_t now) const { return curHp > 0 && leftUntil(escapeTime, stays, now) > 0; }
};

struct RebelsAsk {
    static constexpr int id = 129601;
    FIELDS(RebelsAsk);
};
struct RebelsReply {
    static constexpr int id = 529601;
    std::int32_t xlfNum{};            // attacks left
    std::int64_t leftRecoveryTime{};  // seconds until the next one
    std::vector<RebelBoss> bossList;  // the player's own stands first
    FIELDS(RebelsReply, xlfNum, leftRecoveryTime, bossList);
};

// Right after the login: whether the player's own is still there.
struct OwnRebelAsk {
    static constexpr int id = 129602;
    Id64 bossId;
    FIELDS(OwnRebelAsk, bossId);
};
struct OwnRebelReply {
    static constexpr int id = 529602;
    RebelBoss bossInfo;  // without an id: there is none
    FIELDS(OwnRebelReply, bossInfo);
};
struct RebelPush {  // the player has found one
    static constexpr int id = 829601;
    RebelBoss bossInfo;
    FIELDS(RebelPush, bossInfo);
};

struct ShareRebelAsk {
    static constexpr int id = 129603;
    Id64 bossId;
    FIELDS(ShareRebelAsk, bossId);
};
struct ShareRebelReply {
    static constexpr int id = 529603;
    RebelBoss bossInfo;
    FIELDS(ShareRebelReply, bossInfo);
};

struct RebelFightAsk {
    enum Cost : std::int32_t { plain = 1, mighty };  // attacks spent: two hit harder than twice
    static constexpr int id = 102011;
    std::int32_t costType{};
    Id64 bossId;
    FIELDS(RebelFightAsk, costType, bossId);
};
struct RebelFightReply {
    static constexpr int id = 502011;
    FightReport fightReport;
    RebelBoss bossInfo;  // after the fight
    std::int64_t gotScore{};
    FIELDS(RebelFightReply, fightReport, bossInfo, gotScore);
};

// What a fight brings counts for the day: as a place among all hunters, and for chests.
struct RebelRankAsk {
    static constexpr int id = 129604;
    FIELDS(RebelRankAsk);
};
struct RebelRankReply {
    static constexpr int id = 529604;
    struct Hunter {
        Id64 roleId;
        std::string roleName, guildName;
        std::int32_t vipIcon{};  // the head code
        std::int64_t score{};
        FIELDS(Hunter, roleId, roleName, guildName, vipIcon, score);
    };
    std::int32_t rank{};  // 0: he has not fought today
    std::int64_t score{};
    std::vector<Hunter> ranking;
    FIELDS(RebelRankReply, rank, score, ranking);
};
struct RebelScoreAsk {
    static constexpr int id = 129605;
    std::int32_t index{};  // of the chest that is opened; 0: none, he only looks
    FIELDS(RebelScoreAsk, index);
};
struct RebelScoreReply {
    static constexpr int id = 529605;
    std::int64_t score{};
    std::vector<std::int32_t> opened;
    FIELDS(RebelScoreReply, score, opened);
};

struct RebelCampVisit {  // the server needs to know, and does not answer
    enum Way : std::int32_t { leave, enter };
    static constexpr int id = 129607, reply = 0;
    std::int32_t opType{};
    FIELDS(RebelCampVisit, opType);
};
