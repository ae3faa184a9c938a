#pragma once
// Gifts for recharging and for spending within the days of an activity.
#include "message/item.hpp"
#include "message/tables.hpp"

namespace property_index {
enum : std::int32_t {
    READND_XFHL_REDP = 40733,      // spending gifts activity (4001)
    REAND_100 = 40738,             // activity 1018: 1, 2 or 3 lists it, 2 claimable (dot), 3 claimed
    REAND_100_limit = 40739,       // limited activity 3009: 1, 2 or 3 lists it, 2 claimable (dot)
    REAND_100_limit_3010 = 40740,  // limited activity 3010: 1, 2 or 3 lists it
    CHARGE_SEVEN_DAYS = 40792,     // timed cumulative recharge activity (1037)
};
}

struct GiftTierRow {
    std::int32_t id{}, quota{};  // diamonds
    ItemEntries gifts;
    FIELDS(GiftTierRow, id, quota, gifts);
};
struct GiftTiers {
    Table<GiftTierRow> sums{"seven_total_cz"}, spending{"act_xfhl"}, single{"seven_cz"};
};

// --- for what some days come to ---

struct DaysSumAsk {
    static constexpr int id = 116194;
    FIELDS(DaysSumAsk);
};
struct DaysSumReply {
    static constexpr int id = 516194;
    std::map<std::int32_t, std::int32_t> signMap;  // the tiers that were taken
    std::int64_t sumZs{}, leftTime{};
    FIELDS(DaysSumReply, signMap, sumZs, leftTime);
};
struct DaysSumClaimAsk {
    static constexpr int id = 116195;
    std::int32_t index{};
    FIELDS(DaysSumClaimAsk, index);
};
struct DaysSumClaimReply {
    static constexpr int id = 516195;
    std::int32_t index{};
    std::map<std::int32_t, std::int32_t> signMap;
    ItemEntries items;
    FIELDS(DaysSumClaimReply, index, signMap, items);
};

// --- for diamonds that are spent ---

struct SpendingAsk {
    static constexpr int id = 116144;
    FIELDS(SpendingAsk);
};
struct SpendingReply {
    static constexpr int id = 516144;
    enum State : std::int32_t { waits, ready, taken };
    std::int64_t dayCostZs{};
    std::map<std::int32_t, std::int32_t> awardSigns;  // by the tier's quota
    std::int64_t leftTime{};
    FIELDS(SpendingReply, dayCostZs, awardSigns, leftTime);
};
struct SpendingClaimAsk {
    static constexpr int id = 116145;
    std::int32_t gotType{};  // the tier, from 0
    FIELDS(SpendingClaimAsk, gotType);
};
struct SpendingClaimReply {
    static constexpr int id = 516145;
    std::map<std::int32_t, std::int32_t> awardSigns;
    std::int32_t gotType{};
    ItemEntries items;
    FIELDS(SpendingClaimReply, awardSigns, gotType, items);
};

// --- one, once ---

struct OneGiftAsk {
    static constexpr int id = 116151;
    static constexpr std::int32_t forNewRoles = 1018;  // the others stand in the limited hub
    std::int32_t actId{};
    FIELDS(OneGiftAsk, actId);
};
struct OneGiftReply {
    static constexpr int id = 516151;
    std::int32_t activeSign{}, awardSign{};  // above 0: it is earned, and it is taken
    std::int64_t todayLeftTime{};
    FIELDS(OneGiftReply, activeSign, awardSign, todayLeftTime);
};
struct OneGiftClaimAsk {
    static constexpr int id = 116152;
    std::int32_t actId{};
    FIELDS(OneGiftClaimAsk, actId);
};
struct OneGiftClaimReply {
    static constexpr int id = 516152;
    ItemEntries items;
    std::int32_t awardSign{};
    std::int64_t leftTime{};
    FIELDS(OneGiftClaimReply, items, awardSign, leftTime);
};
// What the property of such an activity says. Anything else: it has no tab.
enum class OneGiftState : std::int64_t { waits = 1, ready, taken };
