#pragma once
// Fragments of spirit gear, which players take from each other.
#include "message/item.hpp"

struct PlunderAsk {
    static constexpr int id = 129401;
    FIELDS(PlunderAsk);
};
struct PlunderReply {
    static constexpr int id = 529401;
    PackItems itemPack;
    FIELDS(PlunderReply, itemPack);
};
