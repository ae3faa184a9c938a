#pragma once
// Rewards for recharging: for what a time comes to, and for single payments. All amounts are diamonds, ten for a yuan.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    REAND_MEIRICHONGZHI = 40712,  // daily recharge activity (1005)
    REAND_DANCHONG = 40713,       // single recharge activity (1006)
    REAND_LEICHONG = 40714,       // daily cumulative recharge activity (1007)
};
}

struct RechargeTierRow {
    std::int32_t id{}, quota{}, count{1};  // how often it can be had
    ItemEntries gifts;
    FIELDS(RechargeTierRow, id, quota, count, gifts);
};

struct RechargeTiers {
    enum Kind : std::int32_t { gift = 1, single, sum };  // as claims name them
};

// --- of a day ---

struct DayClaimAsk {
    static constexpr int id = 116064;
    std::int32_t atype{}, index{};
    FIELDS(DayClaimAsk, atype, index);
};
struct DayClaimReply {
    static constexpr int id = 516064;
    std::int32_t atype{}, index{};
    ItemEntries items;
    FIELDS(DayClaimReply, atype, index, items);
};

struct RechargeGiftAsk {
    static constexpr int id = 116061;
    FIELDS(RechargeGiftAsk);
};
struct RechargeGiftReply {
    static constexpr int id = 516061;
    enum State : std::int32_t { ready, taken, waits };
    std::int32_t isGet{waits};
    ItemEntries items;
    std::int64_t lastTime{};
    FIELDS(RechargeGiftReply, isGet, items, lastTime);
};

struct DaySinglesAsk {
    static constexpr int id = 116062;
    FIELDS(DaySinglesAsk);
};
struct DaySinglesReply {
    static constexpr int id = 516062;
    std::map<std::int32_t, std::int32_t> canAwards, awards;  // by tier: how often now, and how often at all
    std::int64_t lastTime{};
    FIELDS(DaySinglesReply, canAwards, awards, lastTime);
};

struct DaySumAsk {
    static constexpr int id = 116063;
    FIELDS(DaySumAsk);
};
struct DaySumReply {
    static constexpr int id = 516063;
    std::map<std::int32_t, std::int32_t> awards;  // of the tiers that are reached: how often still
    std::int64_t sumMoney{}, lastTime{};
    FIELDS(DaySumReply, awards, sumMoney, lastTime);
};

// --- of a limited event ---

struct EventClaimAsk {
    static constexpr int id = 116133;
    std::int32_t atype{}, index{};
    FIELDS(EventClaimAsk, atype, index);
};
struct EventClaimReply {
    static constexpr int id = 516133;
    std::int32_t atype{}, index{};
    ItemEntries items;
    FIELDS(EventClaimReply, atype, index, items);
};

struct EventSinglesAsk {
    static constexpr int id = 116131;
    FIELDS(EventSinglesAsk);
};
struct EventSinglesReply {
    static constexpr int id = 516131;
    std::map<std::int32_t, std::int32_t> canAwards, awards;
    std::int64_t actTime{}, lastTime{};  // of the event, and of the day
    FIELDS(EventSinglesReply, canAwards, awards, actTime, lastTime);
};

struct EventSumAsk {
    static constexpr int id = 116132;
    FIELDS(EventSumAsk);
};
struct EventSumReply {
    static constexpr int id = 516132;
    std::map<std::int32_t, std::int32_t> awards;
    std::int64_t sumMoney{}, actTime{}, lastTime{};
    FIELDS(EventSumReply, awards, sumMoney, actTime, lastTime);
};

// --- the activities that have such tiers ---

template <std::int32_t ofEvent, RechargeTiers::Kind ofKind, class AskRecord, class ReplyRecord, class ClaimAskRecord,
          class ClaimReplyRecord>
struct TierActivity {
    static constexpr std::int32_t event = ofEvent, kind = ofKind;
    using Ask = AskRecord;
    using Reply = ReplyRecord;
    using ClaimAsk = ClaimAskRecord;
    using ClaimReply = ClaimReplyRecord;
};
struct DaySum : TierActivity<1007, RechargeTiers::sum, DaySumAsk, DaySumReply, DayClaimAsk, DayClaimReply> {
    static constexpr const char* tiers = "charge_count";
};
struct DaySingles
    : TierActivity<1006, RechargeTiers::single, DaySinglesAsk, DaySinglesReply, DayClaimAsk, DayClaimReply> {
    static constexpr const char* tiers = "crazy_feed_back";
};
struct EventSum : TierActivity<3004, RechargeTiers::sum, EventSumAsk, EventSumReply, EventClaimAsk, EventClaimReply> {
    static constexpr const char* tiers = "act2_mrlc_conf";
};
struct EventSingles
    : TierActivity<3005, RechargeTiers::single, EventSinglesAsk, EventSinglesReply, EventClaimAsk, EventClaimReply> {
    static constexpr const char* tiers = "act2_mrdb_conf";
};
