#pragma once
// The first seven days of a server: six rankings one after the other, and a target in each.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { KAIFURANK_RED = 40912 };  // server-opening ranking activity (3020)
}

struct OpeningRankRow {
    static constexpr auto table = "open_mul_rank";
    std::int32_t id{}, day{};  // its page; how many days it lasts
    std::string desc, by;      // what is ranked; its `Measure`
    std::int64_t target{};
    ItemEntries target_award;
    std::int32_t titleId{};  // for whoever is first
    FIELDS(OpeningRankRow, id, day, desc, by, target, target_award, titleId);
};
struct OpeningAwardRow {
    static constexpr auto table = "open_mul_rank_award";
    std::int32_t id{};
    ItemEntries awards;
    FIELDS(OpeningAwardRow, id, awards);

    static constexpr std::int64_t idOf(std::int64_t page, std::int64_t place) { return page * 1000 + place; }
};
constexpr std::int32_t openingPages = 6;
// Two days for the first, one for each of the others; more than `openingPages`: all are over.
constexpr std::int32_t openingPageOn(std::int64_t day) { return day < 3 ? 1 : static_cast<std::int32_t>(day) - 1; }

struct OpeningRanksAsk {
    static constexpr int id = 116223;
    std::int32_t reqType{};  // 0: the one that runs
    FIELDS(OpeningRanksAsk, reqType);
};
struct OpeningPlace {
    std::string roleName;
    std::int64_t value{};
    std::int32_t sex{};
    FIELDS(OpeningPlace, roleName, value, sex);
};
struct OwnOpeningPlace {
    std::int32_t ranking{};  // 0: none
    std::int64_t value{};
    FIELDS(OwnOpeningPlace, ranking, value);
};
struct OpeningRanksReply {
    static constexpr int id = 516223;
    static constexpr int isOver = -1;
    std::int32_t reqType{}, curDay{};
    std::int64_t leftTime{};  // of the ranking that runs
    std::vector<OpeningPlace> rankList;
    OwnOpeningPlace myRankVo;
    std::int32_t targetSign{};  // 1: its gift is taken
    FIELDS(OpeningRanksReply, reqType, curDay, leftTime, rankList, myRankVo, targetSign);
};
struct OpeningTargetAsk {
    static constexpr int id = 116224;
    std::int32_t index{};
    FIELDS(OpeningTargetAsk, index);
};
struct OpeningTargetReply {
    static constexpr int id = 516224;
    std::int32_t targetSign{};
    ItemEntries items;
    FIELDS(OpeningTargetReply, targetSign, items);
};
