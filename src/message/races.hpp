#pragma once
// Races for the highest level, and the greatest power.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    RANK_LEVEL = 40757,  // level race activity (1029)
    RANK_POWER = 40758,  // power race activity (1030)
};
}

struct RaceAsk {
    static constexpr int id = 116173;
    enum Race : std::int32_t { level, power };
    std::int32_t type{};
    FIELDS(RaceAsk, type);
};
struct Racer {
    std::string playerName;
    std::int64_t value{};
    std::int32_t sex{};
    std::string guildName;
    FIELDS(Racer, playerName, value, sex, guildName);
};
struct RaceReply {
    static constexpr int id = 516173;
    std::int32_t type{};
    std::int64_t remainTime{};  // with the days for which the ranks stand
    std::vector<Racer> rankList;
    std::int32_t praiseCount{};                           // of the player
    std::map<std::int32_t, std::int32_t> totalPraiseMap;  // by place
    std::int64_t openServerTime{};
    FIELDS(RaceReply, type, remainTime, rankList, praiseCount, totalPraiseMap, openServerTime);
};
struct PraiseAsk {
    static constexpr int id = 116177;
    std::int32_t type{}, index{};  // the race, and the place
    FIELDS(PraiseAsk, type, index);
};
struct PraiseReply {
    static constexpr int id = 516177;
    std::int32_t praiseCount{};
    std::map<std::int32_t, std::int32_t> totalPraiseMap;
    FIELDS(PraiseReply, praiseCount, totalPraiseMap);
};

struct RaceAwardRow {
    static constexpr auto table = "act_level_rank_award";
    std::int32_t id{}, titleId{};
    ItemEntries awardList;
    FIELDS(RaceAwardRow, id, titleId, awardList);

    static constexpr std::int32_t idOf(std::int32_t race, std::int32_t place) { return 400 + 100 * race + place; }
};
