/*
 * Two kinds of offer, each with one request and reply for its state and another for buying. The
 * VIP packs are rows of a table, so their replies carry no prices. The limited ones come whole in
 * the reply, and a purchase names one by its event and `itemGroupId`.
 */
#pragma once
// What events sell.
#include "message/item.hpp"

// --- one pack a day for each VIP level ---

struct VipPackRow {
    static constexpr auto table = "vip_shop";
    std::int32_t id{}, old_price{}, price{};
    ItemEntries goodsConf;
    FIELDS(VipPackRow, id, old_price, price, goodsConf);

    // VIP 3 on day 2 gives 302. The day must stay below 100, or ids collide: VIP 2 on day 105
    // would give 305, as does VIP 3 on day 5.
    static constexpr std::int32_t idOf(std::int32_t vip, std::int32_t day) { return vip * 100 + day; }
};
struct VipPackAsk {
    static constexpr int id = 116140;
    FIELDS(VipPackAsk);
};
struct VipPackReply {
    static constexpr int id = 516140;
    std::int32_t vipDay{};
    std::int64_t todayLeftTime{};  // seconds
    std::int32_t buySign{};        // above 0: that of today is bought
    FIELDS(VipPackReply, vipDay, todayLeftTime, buySign);
};
struct VipPackPurchaseAsk {
    // Carries neither level nor day, so the request can't choose a pack.
    static constexpr int id = 116141;
    FIELDS(VipPackPurchaseAsk);
};
struct VipPackPurchaseReply {
    static constexpr int id = 516141;
    std::int32_t buySign{};
    ItemEntries items;
    FIELDS(VipPackPurchaseReply, buySign, items);
};

// --- packs of which there are few, or which are gone soon ---

struct LimitedPack {
    std::int32_t itemGroupId{}, buyCount{}, maxBuyCount{};
    ItemEntries itemList;
    std::int32_t price{}, discount{};  // in diamonds; the number of its label
    std::string title;
    FIELDS(LimitedPack, itemGroupId, buyCount, maxBuyCount, itemList, price, discount, title);
};
struct LimitedShopAsk {
    static constexpr int id = 116171;
    std::int32_t type{};  // the event
    FIELDS(LimitedShopAsk, type);
};
struct LimitedShopReply {
    static constexpr int id = 516171;
    std::int32_t type{};
    std::int64_t remainTime{};
    std::vector<LimitedPack> itemStateList;
    FIELDS(LimitedShopReply, type, remainTime, itemStateList);
};
struct LimitedPurchaseAsk {
    static constexpr int id = 116172;
    std::int32_t type{}, itemGroupId{};
    FIELDS(LimitedPurchaseAsk, type, itemGroupId);
};
// Unlike `LimitedShopReply` it doesn't tell the event, so whoever handles it must know `type` from
// the request.
struct LimitedPurchaseReply {
    static constexpr int id = 516172;
    enum Refusal { soldOut = 21070037 };
    std::vector<LimitedPack> itemStateList;
    std::int64_t remainTime{};
    FIELDS(LimitedPurchaseReply, itemStateList, remainTime);
};
