#pragma once
// The tournament of a server: who signs up meets the others in groups, and the best eight of them in a knockout. All
// can bet on it and watch. The champion chooses how those are thanked who praise him.
#include "message/fight.hpp"
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    REAND_XUNSHOUWANG = 40715,     // tournament champion praise
    REAND_XUNSHOUWANGSET = 40716,  // tournament champion message setting
    REAND_XUNSHOUBAOMING = 40717,  // tournament sign-up
};
}
namespace tournament {
enum State : std::int32_t {
    open = 1,  // for those who want to take part
    signedUp,  // the player has done so
    drawing,   // of the groups
    betsOnEight,
    eightFight,
    betsOnFour,
    fourFight,
    betsOnTwo,
    twoFight,
    decided,
    groupsFight,
};
enum Refusal { noChampion = 21080001, boughtAlready = 21080001, forOthers = 21080002, forgotten = 21020003 };
constexpr std::int32_t reign = 5;  // days for which the champion chooses how praise is thanked

// Matches are numbered within their stage, and a stage is named by how many are left in it: 16, 8, 4, 2.
constexpr std::int32_t numberOf(std::int32_t left, std::int32_t match) { return left * 10000 + match; }
constexpr std::int32_t leftIn(std::int32_t number) { return number / 10000; }
constexpr std::int32_t matchOf(std::int32_t number) { return number % 10000; }
}  // namespace tournament

// --- how it stands ---

struct Contestant {
    std::int32_t index{};  // where he stands in the knockout: 1 meets the last one, 2 the last but one
    Id64 roleId;
    std::string roleName;
    std::int32_t sex{};       // 1 male
    std::int64_t roleIcon{};  // the head code
    FIELDS(Contestant, index, roleId, roleName, sex, roleIcon);
};

struct TournamentAsk {
    static constexpr int id = 119001;
    FIELDS(TournamentAsk);
};
struct TournamentReply {
    static constexpr int id = 519001;
    std::int32_t dsState{};
    std::int64_t lastTime{};            // seconds until the next state
    std::vector<Contestant> users;      // who is left; while nobody is, the champion of the last time
    std::vector<std::string> rankStrs;  // what has happened
    std::int32_t isReady{};             // the groups are drawn
    FIELDS(TournamentReply, dsState, lastTime, users, rankStrs, isReady);
};

struct SignUpAsk {
    static constexpr int id = 119004;
    FIELDS(SignUpAsk);
};
struct SignUpReply {
    static constexpr int id = 519004;
    FIELDS(SignUpReply);
};

struct TournamentGroupAsk {
    static constexpr int id = 119002;
    std::int32_t pageIndex{1};
    FIELDS(TournamentGroupAsk, pageIndex);
};
struct TournamentGroupReply {
    static constexpr int id = 519002;
    struct Member {
        Id64 roleId;
        std::string roleName;
        std::int64_t power{};
        FIELDS(Member, roleId, roleName, power);
    };
    std::int32_t maxPage{}, selfRank{};  // 0: he does not take part, and sees the first group
    std::vector<Member> vqntArrays;
    FIELDS(TournamentGroupReply, maxPage, selfRank, vqntArrays);
};

// --- matches that were fought ---

struct TournamentMatch {
    enum Outcome : std::int32_t { lost, won, unseen };  // by side A; `unseen`: won, and nobody can watch it
    Id64 videoId;
    std::int32_t frIndex{}, win{};
    std::string roleAName, roleBName;
    std::int64_t aPower{}, bPower{};
    FIELDS(TournamentMatch, videoId, frIndex, win, roleAName, roleBName, aPower, bPower);

    bool hasWonA() const { return win != lost; }
};

struct TournamentVideosAsk {
    static constexpr int id = 119003;
    Id64 roleId;
    FIELDS(TournamentVideosAsk, roleId);
};
struct TournamentVideosReply {
    static constexpr int id = 519003;
    std::vector<TournamentMatch> selfVideo, videoArrays;  // of the one who was asked for; of the knockout
    FIELDS(TournamentVideosReply, selfVideo, videoArrays);
};

struct TournamentReplayAsk {
    static constexpr int id = 102005;
    Id64 frId;
    FIELDS(TournamentReplayAsk, frId);
};
struct TournamentReplayReply {
    static constexpr int id = 502005;
    FightReport fightReport;
    FIELDS(TournamentReplayReply, fightReport);
};

// --- bets ---

struct TournamentBetAsk {
    static constexpr int id = 119005;
    std::int32_t atype{};  // which of the three stakes
    Id64 tarId;
    FIELDS(TournamentBetAsk, atype, tarId);
};
struct TournamentBetReply {
    static constexpr int id = 519005;
    FIELDS(TournamentBetReply);
};

struct TournamentOddsAsk {
    static constexpr int id = 119006;
    std::int32_t indexA{}, indexB{};  // the lower one first
    FIELDS(TournamentOddsAsk, indexA, indexB);
};
struct TournamentOddsReply {
    static constexpr int id = 519006;
    std::int32_t aPl{}, bPl{};                    // odds, times 10
    std::int64_t aMoney{}, bMoney{};              // what all have staked
    std::map<std::int32_t, std::int64_t> awards;  // the stakes, from 1
    std::int32_t winIndex{}, atype{};             // on whom the player has bet, and which stake. 0: he has not
    FIELDS(TournamentOddsReply, aPl, bPl, aMoney, bMoney, awards, winIndex, atype);
};

// --- the champion ---

struct ChampionAsk {
    static constexpr int id = 119101;
    FIELDS(ChampionAsk);
};
struct ChampionReply {
    static constexpr int id = 519101;
    Id64 roleId;
    std::string roleName;
    std::int64_t roleIcon{};
    std::int32_t zanCount{}, zanType{};  // praises; how they are thanked today. 0: he has not chosen
    std::int32_t isZan{}, flag{};        // the player has praised him today; it is the player
    FIELDS(ChampionReply, roleId, roleName, roleIcon, zanCount, zanType, isZan, flag);
};

struct ChampionDaysAsk {
    static constexpr int id = 119102;
    FIELDS(ChampionDaysAsk);
};
struct ChampionDaysReply {
    static constexpr int id = 519102;
    std::int32_t currDay{};                       // of his reign, from 1; after the last one he has nothing to choose
    std::map<std::int32_t, std::int32_t> awards;  // by day, how praise is thanked; 0: he has not chosen
    FIELDS(ChampionDaysReply, currDay, awards);
};

struct ChooseThanksAsk {
    static constexpr int id = 119103;
    std::int32_t zanType{}, day{};
    FIELDS(ChooseThanksAsk, zanType, day);
};
struct ChooseThanksReply {
    static constexpr int id = 519103;
    std::int32_t today{}, zanType{};
    FIELDS(ChooseThanksReply, today, zanType);
};

struct PraiseChampionAsk {
    static constexpr int id = 119104;
    FIELDS(PraiseChampionAsk);
};
struct PraiseChampionReply {
    static constexpr int id = 519104;
    std::int32_t isZan{}, zanCount{}, zanType{};
    FIELDS(PraiseChampionReply, isZan, zanCount, zanType);
};

// Those who came closest to him.
struct TournamentRanksAsk {
    static constexpr int id = 119007;
    FIELDS(TournamentRanksAsk);
};
struct TournamentRanksReply {
    static constexpr int id = 519007;
    struct Row {
        std::int32_t rank{};
        Id64 roleId;
        std::string roleName, guildName;
        std::int64_t sex{};  // the head code
        FIELDS(Row, rank, roleId, roleName, guildName, sex);
    };
    std::vector<Row> ranks;
    FIELDS(TournamentRanksReply, ranks);
};

// --- the shops, one for each place ---

struct TournamentShopAsk {
    static constexpr int id = 119201;
    std::int32_t shopId{1};
    FIELDS(TournamentShopAsk, shopId);
};
struct TournamentShopReply {
    static constexpr int id = 519201;
    std::map<std::int32_t, std::int32_t> shopList;  // by the goods: 0, or they are bought already
    std::int64_t refreshTime{};
    std::int32_t vqntRank{};  // the player's place in the last tournament; 0: not among the best eight
    FIELDS(TournamentShopReply, shopList, refreshTime, vqntRank);
};

struct TournamentBuyAsk {
    static constexpr int id = 119202;
    std::int32_t shop_index{};
    FIELDS(TournamentBuyAsk, shop_index);
};
struct TournamentBuyReply {
    static constexpr int id = 519202;
    std::int32_t shop_index{};
    FIELDS(TournamentBuyReply, shop_index);
};
