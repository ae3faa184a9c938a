#pragma once
// What is sold for money.
#include "message/item.hpp"

// A tier: so many diamonds for so many yuan.
struct RechargeRow {
    std::int32_t id{}, mid{}, rmb{}, money_price{};
    FIELDS(RechargeRow, id, mid, rmb, money_price);
};

struct RechargeTier {
    std::int32_t moneyRmb{}, moneyZs{};
    std::int32_t isFirst{};  // 0: the first purchase brings twice as much
    FIELDS(RechargeTier, moneyRmb, moneyZs, isFirst);
};
struct RechargeListAsk {
    static constexpr int id = 111201;
    FIELDS(RechargeListAsk);
};
struct RechargeListReply {
    static constexpr int id = 511201;
    std::int32_t isFirst{};  // 1: nothing was ever bought
    std::vector<RechargeTier> czList;
    FIELDS(RechargeListReply, isFirst, czList);
};
