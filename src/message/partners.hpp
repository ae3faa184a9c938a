#pragma once
// Partners come closer to each other: by two games, and by handing over what another one feels.
#include "message/item.hpp"

struct FeelingAsk {  // which rounds are still free today, and what would be asked next
    static constexpr int id = 129501;
    ItemId mid{};
    FIELDS(FeelingAsk, mid);
};
struct FeelingReply {
    static constexpr int id = 529501;
    std::int32_t subjectId{};
    std::int32_t freeSign{};  // the games whose free round is spent, added up
    FIELDS(FeelingReply, subjectId, freeSign);
};

struct PartnerRoundAsk {
    static constexpr int id = 129502;
    enum Game : std::int32_t { guess = 1, quiz };
    ItemId mid{};
    std::int32_t upType{};
    std::int32_t subjectId{}, answerId{};  // of the quiz
    FIELDS(PartnerRoundAsk, mid, upType, subjectId, answerId);
};
struct PartnerRoundReply {
    static constexpr int id = 529502;
    ItemId mid{};
    std::int32_t lev{};
    std::int64_t exp{};
    std::int32_t upType{}, win{};
    std::int32_t subjectId{};  // the next question
    FIELDS(PartnerRoundReply, mid, lev, exp, upType, win, subjectId);
};

struct HandOverAsk {
    static constexpr int id = 129503;
    ItemId srcMid{}, tarMid{};
    FIELDS(HandOverAsk, srcMid, tarMid);
};
struct HandOverReply {
    static constexpr int id = 529503;
    ItemId srcMid{};
    std::int32_t srcLev{};
    std::int64_t srcExp{};
    ItemId tarMid{};
    std::int32_t tarLev{};
    std::int64_t tarExp{};
    FIELDS(HandOverReply, srcMid, srcLev, srcExp, tarMid, tarLev, tarExp);
};
