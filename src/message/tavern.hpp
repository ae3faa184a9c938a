#pragma once
// The tavern: whoever buys strangers a drink makes friends, for tickets or diamonds. Its bar sells goods for diamonds,
// some of each a day. Prices and what is on the house: rules/tavern.hpp.
#include <algorithm>

#include "message/item.hpp"
#include "message/steps.hpp"

// --- guests ---

struct DrawAsk {
    static constexpr int id = 106001;
    // With `tickets` come ten, or as many as there are tickets.
    enum Way : std::int32_t { state, ticket, diamonds, tenDiamonds, tickets };
    std::int32_t ctype{};
    FIELDS(DrawAsk, ctype);
};
struct DrawReply {
    static constexpr int id = 506001;
    enum Refusal { noTicket = 21060001 };
    static constexpr std::int32_t certainEach = 10;
    std::int32_t dayUseCount{}, dayZsUseCount{};  // free draws of today: by ticket, by diamonds
    std::int64_t lastFreeUseTime{}, lastTime{};   // of those by ticket: when it was, seconds until the next
    std::int32_t bdCount{certainEach};            // draws by diamonds until a great guest is certain; 1: the next one
    ItemEntries items;                            // who came
    FIELDS(DrawReply, dayUseCount, dayZsUseCount, lastFreeUseTime, lastTime, bdCount, items);
};

// One of those who may come. They sit in groups: 1 three stars, 2 four, 3 five.
struct GuestRow {
    static constexpr auto table = "lucky_item";
    std::int32_t index{}, type{};
    ItemId mid{};
    std::int32_t amount{};
    FIELDS(GuestRow, index, type, mid, amount);
};
// Of ten thousand draws of a pool so many bring somebody of a group.
struct GuestChanceRow {
    static constexpr auto table = "lucky_chance";
    enum Pool : std::int32_t { byTicket = 1, byDiamonds };
    static constexpr int whole = 10'000;
    std::int32_t id{}, pool{}, type{}, rate{};
    FIELDS(GuestChanceRow, id, pool, type, rate);
};

// --- the bar ---

// One of the goods. Its lists begin with VIP level 1 and with the first purchase of the day; what lies behind the end
// is as the last entry says.
struct LuckyShopRow {
    static constexpr auto table = "lucky_shop";
    std::int32_t id{}, seq{}, itemId{}, amount{}, level{};
    std::vector<std::int32_t> vip_buy_count, vip_buy_price, discount_show;
    FIELDS(LuckyShopRow, id, seq, itemId, amount, level, vip_buy_count, vip_buy_price, discount_show);

    std::int32_t limitAt(std::int32_t vip) const { return stepAt(vip_buy_count, vip); }  // purchases a day
    std::int32_t priceOf(std::int32_t purchase) const { return stepAt(vip_buy_price, purchase); }
    std::int64_t priceOf(std::int32_t first, std::int32_t purchases) const {
        std::int64_t sum = 0;
        for (std::int32_t next = first; next < first + purchases; ++next) sum += priceOf(next);
        return sum;
    }
    std::int32_t discountOf(std::int32_t purchase) const {  // in tenths; 0: none
        const auto place = static_cast<std::size_t>(purchase - 1);
        return place < discount_show.size() ? discount_show[place] : 0;
    }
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
