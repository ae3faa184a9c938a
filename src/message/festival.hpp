#pragma once
// The festival (3018): twelve days in four steps, each with rows of its own for recharges, tasks, a shop and its days.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    YEAR_CHARGE = 40901,  // festival activity (3018), recharge page
    YEAR_SHOP = 40902,    // festival activity (3018), shop page
    YEAR_TASK = 40903,    // festival activity (3018), task page
    YEAR_LOGIN = 40905,   // festival activity (3018), login page
};
}
namespace festival {
inline constexpr std::int32_t steps = 4, daysOfStep = 3;
}

struct FestivalRow {
    std::int32_t id{};  // a thousand for each step
    std::string title;
    std::int32_t type{};                   // of a task: what counts
    std::int32_t count{}, person_count{};  // how often; of goods: for everybody together, and for each
    std::int64_t gold{};                   // what it costs, or what must be recharged at once
    ItemEntries awardList;
    FIELDS(FestivalRow, id, title, type, count, person_count, gold, awardList);

    std::int32_t step() const { return id / 1000; }
    std::int32_t number() const { return id % 1000; }  // within its step
};

template <int request>
struct FestivalAsk {
    static constexpr int id = request;
    std::int32_t type{}, index{};
    FIELDS(FestivalAsk, type, index);
};

struct FestivalRecharges {
    static constexpr auto table = "act_year_mrdb";
    enum Type : std::int32_t { state, claim };
    using Ask = FestivalAsk<116215>;
    struct Reply {
        static constexpr int id = 516215;
        std::int32_t step{};
        std::int64_t remainTime{};
        std::map<std::int32_t, std::int32_t> canAwards, awards;  // how often now, and how often still
        ItemEntries itemList;
        FIELDS(Reply, step, remainTime, canAwards, awards, itemList);
    };
};
struct FestivalTasks {
    static constexpr auto table = "act_year_limit_task";
    static constexpr std::int32_t taken = 2;
    enum Type : std::int32_t { state, claim };
    using Ask = FestivalAsk<116217>;
    struct Reply {
        static constexpr int id = 516217;
        std::int64_t remainTime{};
        std::map<std::int32_t, std::int32_t> countMap, stateList;
        ItemEntries itemList;
        FIELDS(Reply, remainTime, countMap, stateList, itemList);
    };
};
struct FestivalShop {
    static constexpr auto table = "act_year_limit_shop";
    static constexpr int soldOut = 21050008;  // somebody was faster
    enum Type : std::int32_t { state, buy };
    using Ask = FestivalAsk<116216>;
    struct Reply {
        static constexpr int id = 516216;
        std::int64_t remainTime{};
        std::map<std::int32_t, std::int32_t> countMap, perCountMap;  // bought: by everybody, and by him
        ItemEntries itemList;
        FIELDS(Reply, remainTime, countMap, perCountMap, itemList);
    };
};
struct FestivalDays {
    static constexpr auto table = "act_year_login";
    enum Type : std::int32_t { state = 1, claim, buyBack };
    enum Sign : std::int32_t { later, waiting, missed, taken };
    using Ask = FestivalAsk<116218>;
    struct Reply {
        static constexpr int id = 516218;
        std::int32_t step{};
        std::int64_t remainTime{};
        std::map<std::int32_t, std::int32_t> signMap;
        ItemEntries items;
        FIELDS(Reply, step, remainTime, signMap, items);
    };
};
