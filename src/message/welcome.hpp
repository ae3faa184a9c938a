#pragma once
// What greets new players: a gift for who stays a while, and levels to reach in time.
#include "message/item.hpp"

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
