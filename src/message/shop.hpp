#pragma once
// The shopping street: the soul shop, gifts for VIP levels, and the general goods. What the arena, the tower and the
// tavern sell stands with their features, and so does what events sell.
#include "message/item.hpp"
#include "message/joined.hpp"
#include "message/tables.hpp"

namespace property_index {
enum : std::int32_t {
    VIP_REWARD = 40305,
    REAND_VIPLIBAO = 40702,
    DAY_AWARD = 40763,  // shop daily award: not 0 puts a dot on the shop button of the main screen
};
}

// All shops: the doors of the street by their numbers, then what stands elsewhere.
namespace shop_id {
enum Id : std::int32_t { arena = 1, guild, souls, tower, honour, tavern, merit, cities, goods = 101, vipGifts, events };
}

// --- the soul shop ---

struct SoulGoodsRow {
    std::int32_t id{}, mid{}, amount{};
    std::optional<std::int32_t> discount;  // the price, where there is one
    std::int32_t cost_soul{}, money_type{}, weight{};
    FIELDS(SoulGoodsRow, id, mid, amount, discount, cost_soul, money_type, weight);

    std::int32_t price() const { return discount.value_or(cost_soul); }
};

struct SoulGoodsTables {
    Table<SoulGoodsRow> first{"shop_soul_item"}, vip{"shop_vip_soul_item"};
};

// Each of its two pages has messages of its own.
template <int page>
struct SoulShopAsk {
    static constexpr int id = page == 1 ? 105005 : 105015;
    enum Type : std::int32_t { show, refresh, purchase };
    std::int32_t cfgId{}, type{};  // what is bought, else 0
    FIELDS(SoulShopAsk, cfgId, type);
};
template <int page>
struct SoulShopReply {
    static constexpr int id = page == 1 ? 505005 : 505015;
    std::int32_t freeRefreshCount{}, manualRefreshCount{};  // made
    std::int64_t remainTime{};                              // seconds until one of the free ones comes back
    Joined itemStateList;                                   // the row's id, and 1 when it was bought
    FIELDS(SoulShopReply, freeRefreshCount, manualRefreshCount, remainTime, itemStateList);
};

// --- gifts for VIP levels: one of each, one a week, one a day ---

struct VipGiftRow {  // its id is the VIP level that it waits for
    std::int32_t id{}, vip{}, money_type{};
    std::int64_t money_price{}, old_price{};  // the daily ones are free
    ItemEntries items;
    FIELDS(VipGiftRow, id, vip, money_type, money_price, old_price, items);
};
struct VipGiftTables {
    Table<VipGiftRow> once{"shop_vip2_item"}, weekly{"shop_week_item"}, daily{"shop_vip_day_award"};
};
namespace vip_gifts {
enum Page : std::int32_t { once = 1, weekly, daily };
}
struct VipGiftsAsk {
    static constexpr int id = 105013;
    std::int32_t showType{};
    FIELDS(VipGiftsAsk, showType);
};
struct VipGiftsReply {
    static constexpr int id = 505013;
    std::int32_t showType{};
    std::vector<std::int32_t> vipGiftSigns, vipWeekSigns;  // bought
    std::int64_t leftWeekRestTime{};                       // seconds
    std::map<std::int32_t, std::int32_t> dayAwardSigns;    // 1: claimed; without those of higher levels
    FIELDS(VipGiftsReply, showType, vipGiftSigns, vipWeekSigns, leftWeekRestTime, dayAwardSigns);
};
struct VipGiftAsk {
    static constexpr int id = 105014;
    std::int32_t buyId{}, showType{};
    FIELDS(VipGiftAsk, buyId, showType);
};
struct VipGiftReply {
    static constexpr int id = 505014;
    std::int32_t showType{};
    std::vector<std::int32_t> vipGiftSigns, vipWeekSigns;
    std::map<std::int32_t, std::int32_t> dayAwardSigns;
    ItemEntries gotItems;
    FIELDS(VipGiftReply, showType, vipGiftSigns, vipWeekSigns, dayAwardSigns, gotItems);
};

// --- general goods ---

namespace goods_property {
enum : std::int32_t {
    MONEY = 40101,  // its type
    PRICE = 40102,
    LIMIT = 40103,
    DISCOUNT = 40104,  // what is left of the full price, in percent
    STATE = 40105,
    CONTRIBUTION = 40106,  // a guild's goods: prices in two kinds of money
    DIAMONDS = 40107,
};
}
struct GoodsRow {
    std::int32_t id{}, mid{}, amount{}, money_type{}, money_price{}, old_price{}, vip{};
    std::int32_t gailv{};  // how likely it is to lie on the shelf
    FIELDS(GoodsRow, id, mid, amount, money_type, money_price, old_price, vip, gailv);
};
struct GoodsTables {
    Table<GoodsRow> mystery{"shop_hy_item"}, general{"shop_item"}, vip{"shop_vip_item"};
};
struct ShopGoods {
    enum State : std::int32_t { locked, onSale, bought };
    std::int32_t index{}, seq{}, mId{};
    std::int64_t amount{};  // purchases left; below 0: as many as one likes
    PropertyMap propertys;
    FIELDS(ShopGoods, index, seq, mId, amount, propertys);

    std::int64_t property(std::int32_t id) const { return valueIn(propertys, id); }
};

struct GoodsAsk {
    static constexpr int id = 105001;
    enum Shop : std::int32_t { all, mystery, general, vip, tasks };
    std::int32_t stype{};
    FIELDS(GoodsAsk, stype);
};
struct GoodsReply {
    static constexpr int id = 505001;
    std::vector<ShopGoods> smItems, items, vipItems;
    std::int64_t lastTime{};    // seconds until the mystery shop has other goods
    std::int32_t todayCount{};  // how often it was asked for some today
    FIELDS(GoodsReply, smItems, items, vipItems, lastTime, todayCount);
};
struct GoodsPurchaseAsk {
    static constexpr int id = 105002;
    std::int32_t stype{}, index{}, mId{}, amount{};
    FIELDS(GoodsPurchaseAsk, stype, index, mId, amount);
};
struct GoodsPurchaseReply {
    static constexpr int id = 505002;
    FIELDS(GoodsPurchaseReply);
};
struct OtherGoodsAsk {
    static constexpr int id = 105003;
    enum Mode : std::int32_t { timeIsUp = 1, wished };
    std::int32_t mType{};
    FIELDS(OtherGoodsAsk, mType);
};
struct OtherGoodsReply {
    static constexpr int id = 505003;
    // Where the time has brought other goods already, they come all the same.
    enum Refusal { justChanged = 21050001, noTicket = 21050002, tooFewDiamonds = 21050003, tooLate = 21050005 };
    std::vector<ShopGoods> smItems;
    std::int64_t lastTime{};
    std::int32_t todayCount{};
    FIELDS(OtherGoodsReply, smItems, lastTime, todayCount);
};

// --- the shop that takes points: whoever spends diamonds has some ---

inline constexpr std::int32_t diamondsPerPoint = 50;

struct PointGoodsRow {
    static constexpr auto table = "shop_integral_item";
    std::int32_t id{}, itemId{};
    std::vector<std::int32_t> price;  // of the first purchase, the second, and so on: there are no more than that,
    std::int32_t isNoLimit{};         // except with 1
    FIELDS(PointGoodsRow, id, itemId, price, isNoLimit);
};
struct PointGoodsAsk {
    static constexpr int id = 105007;
    FIELDS(PointGoodsAsk);
};
struct PointGoodsReply {
    static constexpr int id = 505007;
    std::vector<std::int32_t> itemCountList;  // bought, row by row
    FIELDS(PointGoodsReply, itemCountList);
};
struct PointPurchaseAsk {
    static constexpr int id = 105006;
    std::int32_t indexId{};
    FIELDS(PointPurchaseAsk, indexId);
};
struct PointPurchaseReply {
    static constexpr int id = 505006;
    enum Refusal { tooFewPoints = 21050006, limitReached };
    std::int32_t indexId{}, count{};  // how often that was bought
    FIELDS(PointPurchaseReply, indexId, count);
};
