#pragma once
// The goal of the day (1034): so many deeds of one kind, with a reward at each of five steps.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { RED_EVERY_DAY = 40775 };  // daily activity (1034): above 0 dot
}

struct DailyGoalRow {
    static constexpr auto table = "act_daily";
    std::int32_t id{}, type{};
    std::int64_t cons{};  // how many it takes
    std::string desc;
    ItemEntries awards;
    FIELDS(DailyGoalRow, id, type, cons, desc, awards);
};

struct DailyGoalAsk {
    static constexpr int id = 116189;
    FIELDS(DailyGoalAsk);
};
struct DailyGoalReply {
    static constexpr int id = 516189;
    enum State : std::int32_t { waiting = 1, taken };
    std::int32_t actType{};
    std::int64_t count{};                                // done today
    std::map<std::int32_t, std::int32_t> awardStateMap;  // of the steps that are reached
    std::int64_t remainTime{};
    FIELDS(DailyGoalReply, actType, count, awardStateMap, remainTime);
};
struct DailyGoalClaimAsk {
    static constexpr int id = 116190;
    std::int32_t index{};
    FIELDS(DailyGoalClaimAsk, index);
};
struct DailyGoalClaimReply {
    static constexpr int id = 516190;
    ItemEntries itemList;
    std::map<std::int32_t, std::int32_t> awardStateMap;
    FIELDS(DailyGoalClaimReply, itemList, awardStateMap);
};
