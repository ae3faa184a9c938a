#pragma once
// The investment plan (1028): it is bought once, pays back with the role's levels, and the more players have it, the
// more there is for everybody.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    GROWTH_DAY = 40755,  // investment plan, growth page (part of activity 1028)
    WELARE_DAY = 40756,  // investment plan, welfare page (part of activity 1028)
    TOUZI_BUY = 40920,   // investment plan purchase (part of activity 1028)
};
}

struct InvestmentRow {
    static constexpr const char *growth = "act_invest_growth", *welfare = "act_invest_welfare";
    std::int32_t id{};
    std::int64_t need_con{};  // the role's level, or how many have bought it
    std::string titleId;
    ItemEntries itemList;
    FIELDS(InvestmentRow, id, need_con, titleId, itemList);
};
inline constexpr std::int32_t investorsVip = 4;  // from here on whoever has not bought it is reminded

struct InvestmentAsk {
    static constexpr int id = 116174;
    std::int32_t day{}, type{1};
    FIELDS(InvestmentAsk, day, type);
};
struct InvestmentReply {
    static constexpr int id = 516174;
    std::int32_t investBuySign{};                                        // 1: he has it
    std::map<std::int32_t, std::int32_t> growthSignMap, welfareSignMap;  // by `need_con` of what was taken
    std::int64_t welfareCount{};                                         // players who have it
    FIELDS(InvestmentReply, investBuySign, growthSignMap, welfareSignMap, welfareCount);
};
struct InvestmentBuyAsk {
    static constexpr int id = 116175;
    FIELDS(InvestmentBuyAsk);
};
struct InvestmentBuyReply {
    static constexpr int id = 516175;
    std::int32_t investBuySign{};
    std::int64_t welfareCount{};
    FIELDS(InvestmentBuyReply, investBuySign, welfareCount);
};
struct InvestmentClaimAsk {
    static constexpr int id = 116176;
    enum Type : std::int32_t { growth, welfare };
    std::int32_t opType{}, index{};
    FIELDS(InvestmentClaimAsk, opType, index);
};
struct InvestmentClaimReply {
    static constexpr int id = 516176;
    ItemEntries gotItems;
    std::map<std::int32_t, std::int32_t> signMap;
    FIELDS(InvestmentClaimReply, gotItems, signMap);
};
