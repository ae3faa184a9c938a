#pragma once
// What is sold for money.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    REAND_DOUBLE_RECHARGE = 40718,  // double recharge: above 0 shows the double badge in the shop
    FIRST_RED = 40764,              // first-recharge gifts to take
    FIRST = 40765,  // first recharge: 0 none yet, 1 puts a dot on the recharge button of the main screen
    ATT_40796 = 40796,
};
}

// A tier: so many diamonds for so many yuan.
struct RechargeRow {
    static constexpr auto table = "shop_recharge";
    std::int32_t id{}, mid{}, rmb{}, money_price{};
    FIELDS(RechargeRow, id, mid, rmb, money_price);
};

struct RechargeTier {
    std::int32_t moneyRmb{}, moneyZs{};
    std::int32_t isFirst{};  // 0: the first purchase brings twice as much
    FIELDS(RechargeTier, moneyRmb, moneyZs, isFirst);
};
struct RechargeListAsk {
    static constexpr int id = 111201;
    FIELDS(RechargeListAsk);
};
struct RechargeListReply {
    static constexpr int id = 511201;
    std::int32_t isFirst{};  // 1: nothing was ever bought
    std::vector<RechargeTier> czList;
    FIELDS(RechargeListReply, isFirst, czList);
};

// --- the gifts for the first purchases ---

struct FirstGiftRow {
    static constexpr auto table = "first_cz";
    std::int32_t id{};
    std::int64_t quota{};  // diamonds recharged in all
    ItemEntries gifts;
    FIELDS(FirstGiftRow, id, quota, gifts);
};
inline constexpr std::int64_t allGiftsTaken = 999;        // in place of their number, see FIRST_RED
using GiftsTaken = std::map<std::int32_t, std::int32_t>;  // by the gift's id; one that isn't in it waits

struct FirstGiftsAsk {
    static constexpr int id = 111006;
    FIELDS(FirstGiftsAsk);

    bool opens{};  // the screen, with the answer. The client's own
};
struct FirstGiftsReply {
    static constexpr int id = 511006;
    GiftsTaken signMap;
    std::int64_t czZs{};  // diamonds recharged in all
    FIELDS(FirstGiftsReply, signMap, czZs);
};
struct FirstGiftAsk {
    static constexpr int id = 111007;
    std::int32_t reqType{};  // the gift
    FIELDS(FirstGiftAsk, reqType);
};
struct FirstGiftReply {
    static constexpr int id = 511007;
    GiftsTaken signMap;
    ItemEntries items;
    FIELDS(FirstGiftReply, signMap, items);
};
