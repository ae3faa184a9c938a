#pragma once
// The seven days after a server has opened (1031): tasks for each, and one thing that is sold for less.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    NEWBIE_OPEN = 40749,  // server-opening event (1031) open: 1 open
    NEWBIE_RED = 40750,   // server-opening event (1031)
};
}

struct WeekTaskRow {
    static constexpr auto table = "xs_task";
    enum Progress : std::int32_t { counted = 1 };       // otherwise done or not
    enum Lists : std::int32_t { grow = 1, fight = 2 };  // those that are shown
    std::int32_t id{}, type{}, ctype{}, stype{};
    std::int64_t cons{};
    std::string desc;
    ItemEntries awards;
    Value url;  // where to do it
    FIELDS(WeekTaskRow, id, type, ctype, stype, cons, desc, awards, url);
};
struct WeekDayRow {
    static constexpr auto table = "xs_task_open";
    std::int32_t id{};
    std::string act_name;
    std::vector<std::vector<std::int64_t>> limit_item;  // see `sale`
    std::vector<std::int32_t> open_tasks;
    FIELDS(WeekDayRow, id, act_name, limit_item, open_tasks);

    struct Sale {
        ItemEntry item;
        std::int64_t before{}, price{};
        std::int32_t limit{};
    };
    Sale sale() const {
        const auto& one = limit_item.at(0);
        return {
            {static_cast<ItemId>(one.at(0)), one.at(1)}, one.at(2), one.at(3), static_cast<std::int32_t>(one.at(4))};
    }
};
struct WeekTabsRow {
    static constexpr auto table = "xs_btn_name";
    std::int32_t day{};
    std::string name1, name2, name4;
    FIELDS(WeekTabsRow, day, name1, name2, name4);
};

struct WeekAsk {
    static constexpr int id = 116169;
    std::int32_t dayType{};  // 0: today
    FIELDS(WeekAsk, dayType);
};
struct WeekReply {
    static constexpr int id = 516169;
    enum State : std::int32_t { waiting = -1, taken = -2 };  // otherwise how far he is
    std::int32_t curDay{};
    std::int64_t leftTime{};
    std::map<std::int32_t, std::int32_t> taskMap;  // of the day that was asked for
    std::map<std::int32_t, std::int32_t> redMap;   // what waits, by day
    FIELDS(WeekReply, curDay, leftTime, taskMap, redMap);
};
struct WeekTaskAsk {
    static constexpr int id = 116170;
    std::int32_t taskId{};
    FIELDS(WeekTaskAsk, taskId);
};
struct WeekTaskReply {
    static constexpr int id = 516170;
    std::map<std::int32_t, std::int32_t> taskMap;  // what has changed
    std::map<std::int32_t, std::int32_t> redMap;
    ItemEntries items;
    FIELDS(WeekTaskReply, taskMap, redMap, items);
};

struct WeekSales {
    std::int32_t day{};
    std::vector<std::int32_t> countList;  // the first: how many were bought
    FIELDS(WeekSales, day, countList);
};
struct WeekSalesAsk {
    static constexpr int id = 116178;
    FIELDS(WeekSalesAsk);
};
struct WeekSalesReply {
    static constexpr int id = 516178;
    std::vector<WeekSales> itemStateList;
    FIELDS(WeekSalesReply, itemStateList);
};
struct WeekBuyAsk {
    static constexpr int id = 116179;
    std::int32_t index{}, regDay{};
    FIELDS(WeekBuyAsk, index, regDay);
};
struct WeekBuyReply {
    static constexpr int id = 516179;
    std::int32_t limitCount{};  // bought so far
    ItemEntries itemList;
    FIELDS(WeekBuyReply, limitCount, itemList);
};
