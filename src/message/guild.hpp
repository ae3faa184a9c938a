#pragma once
// Guilds: who founds, finds, joins, leads and leaves one. Prayers, dungeon, goods, red bags, research and tasks have
// messages of their own.
#include "message/record.hpp"

namespace property_index {
enum : std::int32_t {
    GUILD_LEVEL = 314,     // of the player's guild
    REAND_SHENHE = 40710,  // guild join requests awaiting review (shown to officers)
};
}
namespace guild {
enum Job : std::int32_t { leader = 1, vice, member };
constexpr bool leads(std::int32_t job) { return job == leader || job == vice; }

inline constexpr std::size_t shortestName = 3, longestName = 7, longestNotice = 50;  // characters
inline constexpr std::int64_t founding = 500;                                        // diamonds
inline constexpr std::int32_t icons = 3;
inline constexpr std::int64_t patience = 604800;  // seconds for which a leader may be away

enum ChestState : std::int32_t { chestFar, chestWaits, chestOpened };  // of those along a bar

enum Refusal : int {
    tooLittleContribution = 20010007,
    memberAlready = 20010107,
    noGuild = 20010203,
    full = 20010207,
    noRight = 20010208,
    noMember = 20010209,
    joinedAnother = 20010210,
    nothingFound = 20010223,
    leftLately = 20010225,  // another one
    noRoom = 20010226,      // or he is too weak
};
}  // namespace guild

// --- the house ---

struct GuildInfoAsk {
    static constexpr int id = 117009;
    FIELDS(GuildInfoAsk);

    // The home opens with the answer, on this page. The client's own.
    std::optional<int> opens{};
};
struct GuildInfo {
    static constexpr int id = 517009;
    std::string guildName;
    std::int32_t guildLevel{};
    std::int64_t guildExp{}, guildPoint{}, guildPower{};  // points: the player's own
    std::int32_t guildCount{};
    std::string guildGonggao;
    std::int32_t job{};             // the player's
    std::int32_t changeNameSign{};  // above 0: it can be renamed
    std::int32_t adminFirstIn{};    // 1: the leader has never been here
    std::int32_t areaRank{}, worldRank{};
    FIELDS(GuildInfo, guildName, guildLevel, guildExp, guildPoint, guildPower, guildCount, guildGonggao, job,
           changeNameSign, adminFirstIn, areaRank, worldRank);
};

struct GuildPush {  // the player has joined one, or is out of his
    static constexpr int id = 817001;
    Id64 guildId;
    FIELDS(GuildPush, guildId);
};

struct GuildRenameAsk {
    static constexpr int id = 117401;
    std::string name;
    FIELDS(GuildRenameAsk, name);
};
struct GuildRenameReply {
    static constexpr int id = 517401;
    std::string name;
    std::int32_t changeNameSign{};
    FIELDS(GuildRenameReply, name, changeNameSign);
};

// --- finding, founding, joining ---

struct FoundGuildAsk {
    static constexpr int id = 117001;
    std::int32_t icon{};
    std::string guildName;
    FIELDS(FoundGuildAsk, icon, guildName);
};
struct FoundGuildReply {
    static constexpr int id = 517001;
    FIELDS(FoundGuildReply);
};

struct GuildRow {
    Id64 guildId;
    std::int32_t guildIcon{}, guildLevel{};
    std::string guildName, adminName;
    std::int32_t fbId{};  // the stage of its dungeon that it has come to
    std::int64_t guildPower{};
    std::int32_t count{};
    std::int32_t isShenqing{};  // 1: the player has applied
    std::int64_t minPower{};    // that somebody needs to apply
    FIELDS(GuildRow, guildId, guildIcon, guildLevel, guildName, adminName, fbId, guildPower, count, isShenqing,
           minPower);
};
struct GuildSearchAsk {
    static constexpr int id = 117002;
    std::int32_t pageIndex{1};
    std::string guildName;  // a part of it; "": all
    FIELDS(GuildSearchAsk, pageIndex, guildName);

    bool opens{};  // the screen, with the answer. The client's own
};
struct GuildSearchReply {
    static constexpr int id = 517002;
    std::int32_t maxPage{};
    std::vector<GuildRow> guildList;
    FIELDS(GuildSearchReply, maxPage, guildList);
};

struct ApplyAsk {
    static constexpr int id = 117003;
    Id64 guildId;
    std::int32_t isOk{};  // 1: he wants to join; 0: not any more
    FIELDS(ApplyAsk, guildId, isOk);
};
struct ApplyReply {
    static constexpr int id = 517003;
    Id64 guildId;
    std::int32_t isOk{};
    std::int32_t autoJoinFlag{};  // 1: he is in, nobody needs to agree
    FIELDS(ApplyReply, guildId, isOk, autoJoinFlag);
};

struct GuildRankEntry {
    std::int32_t rank{};
    Id64 guildId;
    std::int32_t guildIcon{}, guildLevel{};
    std::string adminName, guildName;
    std::int32_t guildCount{};
    std::int64_t guildPower{};
    FIELDS(GuildRankEntry, rank, guildId, guildIcon, guildLevel, adminName, guildName, guildCount, guildPower);
};
struct GuildRankAsk {
    static constexpr int id = 117304;
    std::int32_t pageIndex{1};
    FIELDS(GuildRankAsk, pageIndex);
};
struct GuildRankReply {
    static constexpr int id = 517304;
    std::int32_t selfRank{}, pageMax{};
    std::vector<GuildRankEntry> rankInfos;
    FIELDS(GuildRankReply, selfRank, pageMax, rankInfos);
};

// --- members ---

struct GuildApplicant {
    Id64 roleId;
    std::int32_t roleIcon{};
    std::string roleName;
    std::int32_t roleLevel{};
    std::int64_t power{};
    std::int32_t vipLevel{};
    FIELDS(GuildApplicant, roleId, roleIcon, roleName, roleLevel, power, vipLevel);
};
struct GuildMemberEntry : GuildApplicant {
    std::int32_t job{};                       // 0: he has only applied
    std::int64_t todayPoint{}, totalPoint{};  // what he has contributed
    std::int32_t lastTime{};                  // seconds since he was here; 0: he is
    FIELDS(GuildMemberEntry, roleId, roleIcon, roleName, roleLevel, job, power, todayPoint, totalPoint, lastTime,
           vipLevel);
};
struct GuildMembersAsk {
    static constexpr int id = 117004;
    FIELDS(GuildMembersAsk);
};
struct GuildMembersReply {
    static constexpr int id = 517004;
    std::vector<GuildMemberEntry> userList;
    FIELDS(GuildMembersReply, userList);
};

struct AppointAsk {
    static constexpr int id = 117005;
    static constexpr std::int32_t impeach = 9;
    Id64 roleId;
    std::int32_t career{};  // the new job; or `impeach`, of the leader
    FIELDS(AppointAsk, roleId, career);
};
struct AppointReply {
    static constexpr int id = 517005;
    FIELDS(AppointReply);
};

struct ApplicantsAsk {
    static constexpr int id = 117006;
    FIELDS(ApplicantsAsk);
};
struct ApplicantsReply {
    static constexpr int id = 517006;
    std::vector<GuildApplicant> userList;
    FIELDS(ApplicantsReply, userList);
};

struct ReviewAsk {  // of somebody who has applied
    static constexpr int id = 117007;
    enum Decision : std::int32_t { refuse, approve, refuseAll };
    static constexpr Id64 everybody{0, 0xFFFFFFFF};
    std::int32_t isOk{};
    Id64 roleId;
    FIELDS(ReviewAsk, isOk, roleId);
};
struct ReviewReply {
    static constexpr int id = 517007;
    Id64 roleId;
    std::optional<std::int32_t> guildCount;
    std::optional<std::int64_t> guildPower;
    FIELDS(ReviewReply, roleId, guildCount, guildPower);
};

struct DismissAsk {  // a member, or the player himself: he leaves
    static constexpr int id = 117008;
    Id64 roleId;
    FIELDS(DismissAsk, roleId);
};
struct DismissReply {
    static constexpr int id = 517008;
    std::optional<std::int32_t> guildCount;
    std::optional<std::int64_t> guildPower;
    FIELDS(DismissReply, guildCount, guildPower);
};

// --- notice, log, and who may join ---

struct GuildNoticeAsk {
    static constexpr int id = 117010;
    std::string gonggaoStr;
    FIELDS(GuildNoticeAsk, gonggaoStr);
};
struct GuildNoticeReply {
    static constexpr int id = 517010;
    FIELDS(GuildNoticeReply);
};

struct GuildLogAsk {
    static constexpr int id = 117011;
    FIELDS(GuildLogAsk);
};
struct GuildLogReply {
    static constexpr int id = 517011;
    std::vector<std::string> dtList;  // "time#words", the newest first
    FIELDS(GuildLogReply, dtList);
};

struct AdmissionAsk {
    static constexpr int id = 117014;
    FIELDS(AdmissionAsk);
};
struct AdmissionReply {
    static constexpr int id = 517014;
    std::int32_t autoJoinFlag{};  // 1: whoever applies is in
    std::int64_t lastPower{};     // that he needs
    FIELDS(AdmissionReply, autoJoinFlag, lastPower);
};
struct SetAdmissionAsk {
    static constexpr int id = 117015;
    std::int32_t lastLevel{};  // nobody asks for one
    std::int64_t lastPower{};
    std::int32_t autoJoinFlag{};
    FIELDS(SetAdmissionAsk, lastLevel, lastPower, autoJoinFlag);
};
struct SetAdmissionReply {
    static constexpr int id = 517015;
    FIELDS(SetAdmissionReply);
};
