#pragma once
// The championship of all towns, each week: the best come from their groups into a knockout of sixteen. Everybody can
// bet and watch, and the champion is worshipped.
#include "message/chat.hpp"
#include "message/fight.hpp"
#include "message/item.hpp"

namespace championship {
enum State : std::int32_t { groups = 1, bets, fights, decided };
inline constexpr std::int32_t seats = 16;
inline constexpr chat::Limits declaration{25};
inline constexpr int forgotten = -1;  // a battle that nobody can watch any more

// Neighbours meet: the seats 1 and 2, then the winner among them and the one of 3 and 4. From 1.
constexpr std::int32_t matchOf(std::int64_t seat, std::int32_t left) {
    return static_cast<std::int32_t>((seat - 1) * left / (2 * seats)) + 1;
}
}  // namespace championship

// --- how it stands ---

struct Finalist {
    std::int32_t index{};           // his seat
    std::string namePre, roleName;  // the first is his town
    std::int64_t roleIcon{};
    std::int32_t win{};  // how many were left in the last round that he has reached; 1: he is the champion
    FIELDS(Finalist, index, namePre, roleName, roleIcon, win);
};
struct ChampionshipAsk {
    static constexpr int id = 123015;
    FIELDS(ChampionshipAsk);
};
struct ChampionshipReply {
    static constexpr int id = 523015;
    std::int32_t state{}, day{};         // of the week
    std::int64_t nextTime{};             // seconds until the next state
    std::vector<Finalist> rankUkings{};  // none while the groups fight
    std::int32_t arrId{};                // the player's group; 0: he doesn't take part
    FIELDS(ChampionshipReply, state, day, nextTime, rankUkings, arrId);

    std::int32_t left() const {  // in the round that is fought now
        std::int32_t least = championship::seats;
        for (const Finalist& one : rankUkings) least = std::min(least, one.win);
        return least;
    }
};

// --- the groups, page by page ---

struct ChampionshipGroupAsk {
    static constexpr int id = 123022;
    std::int32_t isSelf{}, page{1};  // 1: the player's own
    FIELDS(ChampionshipGroupAsk, isSelf, page);
};
struct ChampionshipGroupReply {
    static constexpr int id = 523022;
    struct Member {
        std::int32_t arrayId{};  // his group
        std::string preRoleName;
        std::int64_t power{};
        Id64 roleId;
        std::int64_t roleIcon{};
        FIELDS(Member, arrayId, preRoleName, power, roleId, roleIcon);
    };
    std::vector<Member> vqntArrays;
    std::int32_t selfRank{}, maxPage{}, groupId{};  // in the own group; 0: he has none
    FIELDS(ChampionshipGroupReply, vqntArrays, selfRank, maxPage, groupId);
};

// --- what was fought ---

struct ChampionshipVideo {
    std::int32_t arrayId{};  // a group; 0: the match is one of the knockout
    Id64 frId;               // none: nobody can watch it any more
    std::string preRoleNameA, preRoleNameB;
    std::int32_t aWin{};  // its last digit is 1 if A has won; before it stands how many were left
    FIELDS(ChampionshipVideo, arrayId, frId, preRoleNameA, preRoleNameB, aWin);

    bool hasWonA() const { return aWin % 10 == 1; }
    std::int32_t left() const { return aWin / 10; }
};
struct ChampionshipVideosAsk {
    static constexpr int id = 123023;
    std::int32_t isSelf{}, page{1};
    FIELDS(ChampionshipVideosAsk, isSelf, page);
};
struct ChampionshipVideosReply {
    static constexpr int id = 523023;
    std::vector<ChampionshipVideo> videoArrays;
    std::int32_t maxPage{};
    FIELDS(ChampionshipVideosReply, videoArrays, maxPage);
};
struct MatchVideosAsk {  // of two seats
    static constexpr int id = 123016;
    std::int32_t tarA{}, tarB{};
    FIELDS(MatchVideosAsk, tarA, tarB);
};
struct MatchVideosReply {
    static constexpr int id = 523016;
    std::vector<ChampionshipVideo> videoArrays;
    FIELDS(MatchVideosReply, videoArrays);
};
struct ChampionshipReplayAsk {
    static constexpr int id = 123017;
    Id64 frId;
    FIELDS(ChampionshipReplayAsk, frId);
};
struct ChampionshipReplayReply {
    static constexpr int id = 523017;
    FightReport fightReport;
    std::string atkRoleName, defRoleName;
    FIELDS(ChampionshipReplayReply, fightReport, atkRoleName, defRoleName);
};

// --- bets ---

struct PairAsk {  // two seats
    static constexpr int id = 123018;
    std::int32_t tarA{}, tarB{};
    FIELDS(PairAsk, tarA, tarB);
};
struct PairReply {
    static constexpr int id = 523018;
    std::string tarAstr, tarBstr;     // what they have to say
    std::int64_t tarAsj{}, tarBsj{};  // the gold on each
    std::int32_t jcAb{}, selfAb{};    // the seat that the player has bet on; 1 or 2: he is one of them
    std::int64_t moneyJb{};           // his stake
    FIELDS(PairReply, tarAstr, tarBstr, tarAsj, tarBsj, jcAb, selfAb, moneyJb);
};
struct ChampionshipBetAsk {
    static constexpr int id = 123024;
    std::int32_t aorb{}, jbIndex{};  // a seat; which of the three stakes
    FIELDS(ChampionshipBetAsk, aorb, jbIndex);
};
struct ChampionshipBetReply {
    static constexpr int id = 523024;
    std::int32_t aorb{};
    std::int64_t jbIndex{};  // the gold
    FIELDS(ChampionshipBetReply, aorb, jbIndex);
};
struct DeclareAsk {  // by one of those who are about to meet
    static constexpr int id = 123019;
    std::string bbStr;
    FIELDS(DeclareAsk, bbStr);
};
struct DeclareReply {
    static constexpr int id = 523019;
    FIELDS(DeclareReply);
};

// --- the champion ---

struct WorshippedAsk {
    static constexpr int id = 123020;
    FIELDS(WorshippedAsk);
};
struct WorshippedReply {
    static constexpr int id = 523020;
    std::string tzzzName;                   // "": there is none
    std::int32_t mbrs{}, sex{}, todayMb{};  // worships; 2: a woman; 1: the player has done it today
    FIELDS(WorshippedReply, tzzzName, mbrs, sex, todayMb);
};
struct WorshipAsk {
    static constexpr int id = 123021;
    FIELDS(WorshipAsk);
};
struct WorshipReply {
    static constexpr int id = 523021;
    std::int64_t mbAward{};  // gold
    std::int32_t mbrs{}, todayMb{};
    FIELDS(WorshipReply, mbAward, mbrs, todayMb);
};
