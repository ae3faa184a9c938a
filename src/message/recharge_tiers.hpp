#pragma once
// Rewards for recharging on one day.
#include "message/item.hpp"

struct RechargeTierRow {
    std::int32_t id{}, quota{}, count{1};  // diamonds, ten for a yuan; how often it can be had
    ItemEntries gifts;
    FIELDS(RechargeTierRow, id, quota, count, gifts);
};

struct DayTiersAsk {
    static constexpr int id = 116063;
    FIELDS(DayTiersAsk);
};
struct DayTiersReply {
    static constexpr int id = 516063;
    std::map<std::int32_t, std::int32_t> awards;  // of the tiers that are reached: how often still
    std::int64_t sumMoney{}, lastTime{};
    FIELDS(DayTiersReply, awards, sumMoney, lastTime);
};

struct TierClaimAsk {
    static constexpr int id = 116064;
    enum Kind : std::int32_t { daily = 1, single, sum };
    std::int32_t atype{}, index{};
    FIELDS(TierClaimAsk, atype, index);
};
struct TierClaimReply {
    static constexpr int id = 516064;
    std::int32_t atype{}, index{};
    ItemEntries items;
    FIELDS(TierClaimReply, atype, index, items);
};
