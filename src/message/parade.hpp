#pragma once
// The parade: a die, sixty steps through six lands, and what lies on them. Who has walked them all begins anew.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { ATT_40915 = 40915 };  // parade board activity (1044): dice and tour awards left
}

inline constexpr std::int32_t paradeSteps = 60, stepsInALand = 10;
inline constexpr std::int64_t paradeRest = 7200;  // seconds before its end: nobody walks any more
inline constexpr int paradeIsOver = 21070040;     // a status

struct ParadeAsk {
    static constexpr int id = 116225;
    FIELDS(ParadeAsk);
};
struct RollAsk {
    static constexpr int id = 116226;
    std::int32_t times{1};
    FIELDS(RollAsk, times);
};
struct LuckyDieAsk {
    static constexpr int id = 116227;
    std::int32_t point{};  // that he has chosen
    FIELDS(LuckyDieAsk, point);
};
template <int message>
struct ParadeState {
    static constexpr int id = message;
    std::int32_t curStep{1}, tourTimes{};  // from 1; rounds
    std::int64_t score{};
    std::int32_t curRank{};         // 0: none yet
    std::int32_t tourAwardTimes{};  // gifts for rounds that wait
    std::int64_t actLastTime{};
    std::int32_t point{}, movePoint{};  // of the die; then the wind blows him on, or back
    std::int32_t shopExists{};
    std::int32_t luckyDiceTimes{}, freeDiceTimes{};
    ItemEntries awards;
    FIELDS(ParadeState, curStep, tourTimes, score, curRank, tourAwardTimes, actLastTime, point, movePoint, shopExists,
           luckyDiceTimes, freeDiceTimes, awards);

    template <int other>
    operator ParadeState<other>() const {
        return {curStep, tourTimes, score,      curRank,        tourAwardTimes, actLastTime,
                point,   movePoint, shopExists, luckyDiceTimes, freeDiceTimes,  awards};
    }
};
using ParadeReply = ParadeState<516225>;
using RollReply = ParadeState<516226>;
using LuckyDieReply = ParadeState<516227>;

struct Parader {
    std::int32_t rankId{};  // 0: not ranked
    std::string name, guildName;
    std::int64_t score{};
    FIELDS(Parader, rankId, name, guildName, score);
};
struct ParadeRanksAsk {
    static constexpr int id = 116228;
    FIELDS(ParadeRanksAsk);
};
struct ParadeRanksReply {
    static constexpr int id = 516228;
    std::vector<Parader> paradeRank;
    Parader selfRankInfo;
    FIELDS(ParadeRanksReply, paradeRank, selfRankInfo);
};

struct ParadeShopAsk {
    static constexpr int id = 116229;
    enum Type : std::int32_t { look, buy };
    std::int32_t type{}, index{}, amount{};  // index: the goods' row
    FIELDS(ParadeShopAsk, type, index, amount);
};
struct ParadeShopReply {
    static constexpr int id = 516229;
    std::map<std::int32_t, std::int32_t> leftTimesMap;  // of the goods that are there
    FIELDS(ParadeShopReply, leftTimesMap);
};

struct TourAwardsAsk {
    static constexpr int id = 116230;
    std::int32_t type{}, index{};  // 1: takes that one
    FIELDS(TourAwardsAsk, type, index);
};
struct TourAwardsReply {
    enum State : std::int32_t { taken, ready };
    static constexpr int id = 516230;
    std::map<std::int32_t, std::int32_t> awards;  // those that he has reached
    ItemEntries items;
    FIELDS(TourAwardsReply, awards, items);
};

// --- its tables ---

struct ParadeStepRow {
    static constexpr auto table = "parade_map";
    enum Type : std::int32_t { change = 1, tickets, manyTickets, diamonds, manyDiamonds, wind, surprise };
    std::int32_t id{}, page{}, type{};   // `page`: its land
    double x{}, y{};                     // on its picture
    Value awards;                        // one of them: two numbers that nobody needs, weight, item, amount
    std::vector<std::int32_t> zs_count;  // of the wind: steps, and how likely it blows on or back
    FIELDS(ParadeStepRow, id, page, type, x, y, awards, zs_count);
};
struct ParadeGoodsRow {
    static constexpr auto table = "parade_shop";
    std::int32_t id{}, itemId{}, amount{1}, price{}, original_price{}, score{}, count{}, gailv{};
    FIELDS(ParadeGoodsRow, id, itemId, amount, price, original_price, score, count, gailv);
};
struct TourAwardRow {
    static constexpr auto table = "tour_award";
    std::int32_t id{}, tour_amount{};
    std::string desc;
    ItemEntries awards;
    FIELDS(TourAwardRow, id, tour_amount, desc, awards);
};
struct ParadeRankRow {
    static constexpr auto table = "parade_rank";
    std::int32_t id{};  // the place
    ItemEntries awards;
    FIELDS(ParadeRankRow, id, awards);
};
