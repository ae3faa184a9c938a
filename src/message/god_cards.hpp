#pragma once
// Coupons for a card that nobody sells (1045, 1046): one a day, and more with each recharge.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    OPEN_CARD_1 = 40916,  // god card activity (1045)
    OPEN_CARD_2 = 40917,  // god card activity (1046)
};
}

struct GodCardRow {
    std::int32_t id{};  // the first is the card
    ItemId mid{};
    std::int64_t amount{}, cost_coupon{};
    std::int32_t count{};  // how often; 0: without a limit
    FIELDS(GodCardRow, id, mid, amount, cost_coupon, count);
};
struct GodCardTierRow {
    std::int32_t id{};
    std::int64_t money{}, coupon{};  // the diamonds of a single recharge, and what it brings
    FIELDS(GodCardTierRow, id, money, coupon);
};
struct GodCardEdition {
    std::int32_t activity{};
    const char *awards{}, *tiers{};  // tables
    const char *daily{}, *inGold{};  // values of activities: coupons a day, and what one is worth that is left over
};
inline constexpr GodCardEdition godCards[] = {
    {1045, "act_opengodcard_award", "act_opengodcard_dbcz", "open_godcard_coupon", "open_godcard_exchangejb1"},
    {1046, "act_opengodcard_award1", "act_opengodcard_dbcz1", "open_godcard_coupon1", "open_godcard_exchangejb2"}};

struct GodCardAsk {
    static constexpr int id = 116231;
    std::int32_t actId{};
    FIELDS(GodCardAsk, actId);
};
struct GodCardReply {
    static constexpr int id = 516231;
    static constexpr int isOver = 21070040;
    std::int64_t conponCnt{};
    std::int32_t isDayTimesGet{};                       // 1: today's coupon was taken
    std::map<std::int32_t, std::int32_t> leftTimesMap;  // of what has a limit
    std::int64_t actLeftTime{};
    FIELDS(GodCardReply, conponCnt, isDayTimesGet, leftTimesMap, actLeftTime);
};
struct GodCardTakeAsk {
    static constexpr int id = 116232;
    enum Type : std::int32_t { daily, exchange };
    std::int32_t type{}, actId{}, index{};
    FIELDS(GodCardTakeAsk, type, actId, index);
};
struct GodCardTakeReply {
    static constexpr int id = 516232;
    ItemEntries items;
    FIELDS(GodCardTakeReply, items);
};
