#pragma once
// The festival of the double eleven: gifts for recharging (2001). Its prizes by the day (2002) and its wheel (2003) are
// like those of the limited hub.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    REAND_11_REAND = 40720,  // double-eleven festival
    REAND_11_OPEN = 40721,   // double-eleven festival open: above 0 moves the limited-hub button
};
}
namespace double_eleven {
enum Event : std::int32_t { recharge = 2001, days, wheel };
}

struct DoubleElevenRow {
    static constexpr auto table = "doubleElevenRecharge";
    std::int32_t id{};
    std::int64_t quota{};  // diamonds, ten for a yuan
    ItemEntries gifts;
    FIELDS(DoubleElevenRow, id, quota, gifts);
};
struct DoubleElevenAsk {
    static constexpr int id = 116067;
    FIELDS(DoubleElevenAsk);
};
struct DoubleElevenReply {
    static constexpr int id = 516067;
    enum Sign : std::int32_t { taken, waiting };
    std::int64_t sumMoney{};
    std::map<std::int32_t, std::int32_t> awardSigns;  // of the tiers that are reached
    std::int64_t leftTime{};
    FIELDS(DoubleElevenReply, sumMoney, awardSigns, leftTime);
};
struct DoubleElevenClaimAsk {
    static constexpr int id = 116068;
    std::int32_t index{};
    FIELDS(DoubleElevenClaimAsk, index);
};
struct DoubleElevenClaimReply {
    static constexpr int id = 516068;
    ItemEntries items;
    std::map<std::int32_t, std::int32_t> awardSigns;
    FIELDS(DoubleElevenClaimReply, items, awardSigns);
};
