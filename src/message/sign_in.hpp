#pragma once
// The calendar that players sign each day.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { REAND_QIAODAO = 40701 };  // sign-in: above 0 marks the sign-in button
}

struct SignInAsk {
    static constexpr int id = 116021;
    FIELDS(SignInAsk);

    bool opens{};  // the screen, with the answer. The client's own
};
struct SignInReply {
    static constexpr int id = 516021;
    enum AwardState : std::int32_t { waiting = 1, taken };

    std::int32_t currDay{1};  // today's page of the calendar, from 1
    std::int32_t awardState{waiting};
    std::int32_t seqDay{};                         // days signed without a gap
    std::int32_t lastGetSeqAwardDay{};             // how many they were when their gift was taken last
    std::vector<std::int32_t> vipNotGetAwardList;  // days whose second helping waits for a higher VIP level
    FIELDS(SignInReply, currDay, awardState, seqDay, lastGetSeqAwardDay, vipNotGetAwardList);
};

struct SignInClaimAsk {
    static constexpr int id = 116022;
    enum Type : std::int32_t { ofDay, ofStreak };

    std::int32_t type{}, day{};
    FIELDS(SignInClaimAsk, type, day);
};
struct SignInClaimReply {
    static constexpr int id = 516022;
    static constexpr int nothingWaits = -1;

    std::int32_t isDouble{};  // the amounts are twice what the calendar says
    std::int32_t seqDay{}, lastGetSeqAwardDay{};
    ItemEntries items;
    FIELDS(SignInClaimReply, isDouble, seqDay, lastGetSeqAwardDay, items);
};
