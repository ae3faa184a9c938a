#pragma once
// What was recharged before comes back (1008): twice as many diamonds, and gifts.
#include "message/item.hpp"

struct RebateAsk {
    static constexpr int id = 116065;
    FIELDS(RebateAsk);
};
struct RebateReply {
    static constexpr int id = 516065;
    enum Taken : std::int32_t { diamonds = 1, award };  // both: their sum
    std::int64_t czZs{};                                // diamonds that were recharged
    std::int32_t vipLevel{};
    std::int64_t vipExp{};
    std::int32_t gotSign{};
    std::map<std::int32_t, std::int32_t> awards;  // how many of each
    FIELDS(RebateReply, czZs, vipLevel, vipExp, gotSign, awards);
};
inline constexpr std::int64_t rebateTimes = 2;

struct RebateClaimAsk {
    static constexpr int id = 116066;
    enum Type : std::int32_t { diamonds, award };
    std::int32_t gotType{};
    FIELDS(RebateClaimAsk, gotType);
};
struct RebateClaimReply {
    static constexpr int id = 516066;
    std::int32_t gotType{};
    ItemEntries items;
    FIELDS(RebateClaimReply, gotType, items);
};
