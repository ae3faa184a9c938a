#pragma once
// The bar of the tavern: goods for diamonds, some of each a day.
#include <algorithm>

#include "message/record.hpp"
#include "message/steps.hpp"

// One of the goods. Its lists begin with VIP level 1 and with the first purchase of the day; what lies behind the end
// is as the last entry says.
struct LuckyShopRow {
    std::int32_t id{}, seq{}, itemId{}, amount{}, level{};
    std::vector<std::int32_t> vip_buy_count, vip_buy_price, discount_show;
    FIELDS(LuckyShopRow, id, seq, itemId, amount, level, vip_buy_count, vip_buy_price, discount_show);

    std::int32_t limitAt(std::int32_t vip) const { return stepAt(vip_buy_count, vip); }  // purchases a day
    std::int32_t priceOf(std::int32_t purchase) const { return stepAt(vip_buy_price, purchase); }
    std::int32_t highestLimit() const { return vip_buy_count.empty() ? 0 : vip_buy_count.back(); }
};

struct LuckyShopAsk {
    static constexpr int id = 106002;
    enum Type : std::int32_t { list, purchase };
    std::int32_t type{}, index{}, amount{1};  // of the row with that id
    FIELDS(LuckyShopAsk, type, index, amount);
};
struct LuckyShopReply {
    static constexpr int id = 506002;
    enum Refusal { soldOut = 20010238 };
    std::int32_t type{}, index{};                        // index 0: nothing was bought
    std::map<std::int32_t, std::int32_t> itemStateList;  // purchases of today, by row
    FIELDS(LuckyShopReply, type, index, itemStateList);
};

struct LuckyCountAsk {
    static constexpr int id = 106003;
    std::int32_t index{};
    FIELDS(LuckyCountAsk, index);
};
struct LuckyCountReply {
    static constexpr int id = 506003;
    std::int32_t buyCount{};  // purchases of that row today
    FIELDS(LuckyCountReply, buyCount);
};
