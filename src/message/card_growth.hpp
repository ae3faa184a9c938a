#pragma once
// Requests that change cards and the line-up. A card is named by its slot in the bag; how it has changed follows as a
// push.
#include "message/record.hpp"

struct PlaceCardAsk {
    static constexpr int id = 104007;
    enum Deed : std::int32_t {
        enterCell = 1,   // of the battle grid, which is empty
        changeCell = 2,  // with whoever stands there
        enterSlot = 11,  // of the line-up, which is empty
        leave = 12,      // `toIndex`: the card's own cell
        replace = 13,    // the card of that slot
    };
    std::int32_t toIndex{}, index{}, mid{}, opType{};
    FIELDS(PlaceCardAsk, toIndex, index, mid, opType);
};
struct PlaceCardReply {
    static constexpr int id = 504007;
    FIELDS(PlaceCardReply);
};

struct CardRebirthAsk {
    static constexpr int id = 104005;
    enum Extent : std::int32_t { oneStep, all };
    std::int32_t index{}, opType{};
    FIELDS(CardRebirthAsk, index, opType);
};
struct CardRebirthReply {
    static constexpr int id = 504005;
    std::int32_t index{};
    FIELDS(CardRebirthReply, index);
};

struct RaiseSkillAsk {
    static constexpr int id = 104013;
    enum Extent : std::int32_t { oneLevel = 1, all };
    std::int32_t index{}, type{oneLevel}, skillId{};
    FIELDS(RaiseSkillAsk, index, type, skillId);
};
struct RaiseSkillReply {
    static constexpr int id = 504013;
    FIELDS(RaiseSkillReply);
};
