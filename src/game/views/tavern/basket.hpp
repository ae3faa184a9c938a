#pragma once
// How many purchases somebody makes at once at the tavern's bar. Each has a price of its own.
#include "message/tavern.hpp"

struct Basket {
    const LuckyShopRow* goods{};
    std::int32_t bought{}, left{};  // today
    std::int64_t diamonds{};
    std::int32_t count{1};

    enum class Limit { none, diamonds, day };
    Limit step(std::int32_t by);  // what kept it from going all the way
    std::int64_t price() const { return priceOf(count); }

private:
    std::int64_t priceOf(std::int32_t purchases) const { return goods->priceOf(bought + 1, purchases); }
    Limit add(std::int32_t from, std::int32_t more);
};
