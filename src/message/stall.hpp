#pragma once
// A stall whose goods are there by chance. The player can have others brought, now and then for nothing.
#include "message/item.hpp"

struct StallGoods {
    ItemId mid{};
    std::int64_t itemAmount{}, price{};
    std::int64_t discountPrice{};  // 0: the full price
    std::int32_t leftBuyCount{};
    FIELDS(StallGoods, mid, itemAmount, price, discountPrice, leftBuyCount);
};
struct StallState {
    std::vector<StallGoods> itemList;
    std::int32_t refreshCount{}, moneyRefreshCount{};  // used: free ones, and those of today that were paid
    std::int64_t remainTime{};                         // seconds until one of the free ones comes back
    FIELDS(StallState, itemList, refreshCount, moneyRefreshCount, remainTime);
};

// The messages of a stall follow one another.
template <int first>
struct Stall {
    struct StallAsk {
        static constexpr int id = first;
        FIELDS(StallAsk);
    };
    struct StallReply {
        static constexpr int id = first + 400'000;
        StallState stall;
        FIELDS(StallReply, stall);
    };
    struct StallBuyAsk {
        static constexpr int id = first + 1;
        std::int32_t index{};  // from 0
        FIELDS(StallBuyAsk, index);
    };
    struct StallBuyReply {
        static constexpr int id = first + 400'001;
        std::vector<StallGoods> itemList;
        FIELDS(StallBuyReply, itemList);
    };
    struct StallRefreshAsk {
        static constexpr int id = first + 2;
        std::int32_t type{};  // 1: a paid one
        FIELDS(StallRefreshAsk, type);
    };
    struct StallRefreshReply {
        static constexpr int id = first + 400'002;
        StallState stall;
        FIELDS(StallRefreshReply, stall);
    };
};
using ArenaStall = Stall<105008>;
using TowerStall = Stall<115009>;
