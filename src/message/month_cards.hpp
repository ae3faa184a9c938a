#pragma once
// Two cards (1013) that recharges switch on. For thirty days each brings diamonds, and lends an artifact.
#include "message/record.hpp"

namespace property_index {
enum : std::int32_t {
    READND_MONTH_BUY = 40728,  // month card held: 0 or less lets the recharge list label the 30 tier as the month card
    READND_MONTH_ALL =
        40729,  // lifetime card held: 0 or less lets the recharge list label the 200 tier as the lifetime card
    READND_MONTH_ACIVE = 40730,  // card promotion: above 0 lets the recharge list show the two card labels
    READND_MONTH_SHOW = 40731,   // month card activity (1013): 3 hides its entry, any other value is its badge count
    READND_MONTH_WIN = 40754,    // month card window value
};
}

struct MonthCardRow {
    static constexpr auto table = "month_card";
    enum Card : std::int32_t { common = 1, extreme };
    std::int32_t id{};
    std::int64_t con_gold{}, award_gold{};  // diamonds: to recharge until it runs, and what a day brings
    FIELDS(MonthCardRow, id, con_gold, award_gold);
};
inline constexpr std::int64_t monthCardDays = 30;
// The server takes them out of the hub with a count that no cards could reach.
inline constexpr std::int64_t monthCardsNowhere = 3;

struct MonthCardState {
    bool runs{};
    std::int64_t quota{};  // diamonds recharged towards it
    std::int64_t day{};    // of those that it runs, from 0
    bool isTaken{};        // what today brings
};

struct MonthCardsAsk {
    static constexpr int id = 116136;
    FIELDS(MonthCardsAsk);
};
struct MonthCardsReply {
    static constexpr int id = 516136;
    std::int32_t commActiveSign{};
    std::int64_t commQuota{}, commCurDay{};
    std::int32_t commGotSign{}, specActiveSign{};
    std::int64_t specQuota{}, specCurDay{};
    std::int32_t specGotSign{};
    FIELDS(MonthCardsReply, commActiveSign, commQuota, commCurDay, commGotSign, specActiveSign, specQuota, specCurDay,
           specGotSign);

    MonthCardState stateOf(std::int32_t card) const {
        if (card == MonthCardRow::common) return {commActiveSign == 1, commQuota, commCurDay, commGotSign == 1};
        return {specActiveSign == 1, specQuota, specCurDay, specGotSign == 1};
    }
};
struct MonthCardClaimAsk {
    static constexpr int id = 116137;
    std::int32_t reqType{};  // the card, from 0
    FIELDS(MonthCardClaimAsk, reqType);
};
struct MonthCardClaimReply {
    static constexpr int id = 516137;
    std::int32_t reqType{};
    std::int64_t gotZs{};
    std::int32_t commGotSign{}, specGotSign{};
    FIELDS(MonthCardClaimReply, reqType, gotZs, commGotSign, specGotSign);
};
