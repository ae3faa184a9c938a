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
    std::int32_t refreshCount{}, moneyRefreshCount{};  // used: free ones, and those of today for diamonds
    std::int64_t remainTime{};                         // seconds until one of the free ones comes back
    FIELDS(StallState, itemList, refreshCount, moneyRefreshCount, remainTime);
};
