#pragma once
// What greets new players: a gift for who stays a while, and levels to reach in time.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    ATT_40793 = 40793,  // timed level task stage
    ATT_40794 = 40794,  // seconds left of the timed level task
    ATT_40795 = 40795,  // timed level task: above 0 dot, 999 hides its buttons
    ATT_40914 = 40914,  // online gift taken: above 0 hides the online gift
};
}

struct OnlineGiftAsk {
    static constexpr int id = 111008;
    FIELDS(OnlineGiftAsk);
};
struct OnlineGiftReply {
    static constexpr int id = 511008;
    FIELDS(OnlineGiftReply);
};

struct LevelTaskAsk {
    static constexpr int id = 116199;
    FIELDS(LevelTaskAsk);
};
struct LevelTaskReply {
    static constexpr int id = 516199;
    ItemEntries items;
    FIELDS(LevelTaskReply, items);
};
