#pragma once
// A lottery of some evenings: tickets have numbers, and each evening some of them win. The first takes the pool.
#include "message/record.hpp"

struct LotteryAsk {
    static constexpr int id = 116156;
    FIELDS(LotteryAsk);
};
struct LotteryReply {
    static constexpr int id = 516156;
    std::int32_t peiod{};          // the next drawing, from 1; -1: there is none any more
    std::int64_t awardDownTime{};  // until then
    std::int64_t actLeftTime{};
    std::int32_t tickyNum{};           // that the player has
    std::int32_t lastSpecialTickey{};  // who took the pool last; 0: nobody yet
    std::string lastSpecialName;
    std::int64_t specGotZs{};
    std::int64_t zsPool{};
    FIELDS(LotteryReply, peiod, awardDownTime, actLeftTime, tickyNum, lastSpecialTickey, lastSpecialName, specGotZs,
           zsPool);
};

inline constexpr std::int32_t ticketsOnAPage = 28;

// Numbers, page by page: those of the player, or all that have won so far.
template <int message>
struct TicketsAskOf {
    static constexpr int id = message;
    std::int32_t pageNum{1};
    FIELDS(TicketsAskOf, pageNum);
};
template <int message>
struct TicketsReplyOf {
    static constexpr int id = message;
    std::int32_t pageNum{1}, tickeyNum{};  // how many there are in all
    std::vector<std::int32_t> tickeyList;
    FIELDS(TicketsReplyOf, pageNum, tickeyNum, tickeyList);
};
using OwnTicketsAsk = TicketsAskOf<116157>;
using OwnTicketsReply = TicketsReplyOf<516157>;
using WonTicketsAsk = TicketsAskOf<116159>;
using WonTicketsReply = TicketsReplyOf<516159>;

struct LotteryWinner {
    std::int32_t rank{};
    std::int64_t gotZs{};
    std::int32_t tickey{};
    std::string roleName;
    FIELDS(LotteryWinner, rank, gotZs, tickey, roleName);
};
struct WinnersAsk {
    static constexpr int id = 116158;
    FIELDS(WinnersAsk);
};
struct WinnersReply {
    static constexpr int id = 516158;
    std::int32_t peiod{};
    std::vector<LotteryWinner> awardUsers;
    FIELDS(WinnersReply, peiod, awardUsers);
};

struct LotteryPrizeRow {
    static constexpr auto table = "lottery_prizes";
    std::int32_t id{}, places{};
    std::string name;         // as the winner's letter calls it
    std::int64_t diamonds{};  // for each; 0: all that is in the pool
    FIELDS(LotteryPrizeRow, id, places, name, diamonds);
};
