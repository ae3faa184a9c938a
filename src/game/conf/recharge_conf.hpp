#pragma once
// The VIP levels, their gifts, and what is sold for money. What a level allows: `vipLimit`.
#include <optional>

#include "game/base/conf.hpp"
#include "message/recharge.hpp"

struct VipPrivilege {
    enum Category : std::int32_t { daily = 1, caps, gifts };
    std::int32_t category{};
    std::string text;
    FIELDS(VipPrivilege, category, text);
};
struct VipExpRow {
    std::int32_t vip{};
    std::optional<std::int64_t> exp;  // diamonds recharged in all
    std::vector<std::string> dec;     // what is new, in short
    std::vector<VipPrivilege> dec_2;
    ItemEntries reward;
    FIELDS(VipExpRow, vip, exp, dec, dec_2, reward);
};

// A gift that waits for a VIP level, which is its id.
struct VipGiftRow {
    std::int32_t id{}, vip{}, money_type{}, money_price{}, old_price{};  // the daily ones are free
    ItemEntries items;
    FIELDS(VipGiftRow, id, vip, money_type, money_price, old_price, items);
};
struct VipItemRow {
    std::int32_t id{}, mid{}, amount{}, money_type{}, money_price{}, old_price{}, vip{};
    FIELDS(VipItemRow, id, mid, amount, money_type, money_price, old_price, vip);
};

class RechargeConf : public BaseConf {
public:
    RechargeConf() : BaseConf("RechargeConf") {}

    // Of a VIP level. Without a row there is a line that says so, and nothing.
    std::int32_t getVipcount() const;  // the highest
    std::optional<std::int64_t> getNextExp(std::int32_t vip) const;
    const std::vector<std::string>& getDec(std::int32_t vip) const { return level(vip).dec; }
    const std::vector<VipPrivilege>& getDec_2(std::int32_t vip) const { return level(vip).dec_2; }
    const ItemEntries& getReward(std::int32_t vip) const { return level(vip).reward; }

    // Gifts, by VIP level: once, each week, each day.
    const Table<VipGiftRow>& getSuperAward() const { return superGifts_; }
    const Table<VipGiftRow>& getWeekAward() const { return weekGifts_; }
    const Table<VipGiftRow>& getDayAward() const { return dayGifts_; }
    const Table<VipItemRow>& getAllVipItem() const { return items_; }
    std::int32_t getOldPrice(std::int32_t id) const;  // of such an item; 0: there is none

    const Table<RechargeRow>& getconf() const { return tiers_; }  // the dearest first
    const Table<FirstGiftRow>& getAllFirstAward() const { return firstGifts_; }

private:
    const VipExpRow& level(std::int32_t vip) const;

    Table<VipExpRow> levels_{"vip_exp"};
    Table<VipGiftRow> superGifts_{"shop_vip2_item"}, weekGifts_{"shop_week_item"}, dayGifts_{"shop_vip_day_award"};
    Table<VipItemRow> items_{"shop_vip_item"};
    Table<RechargeRow> tiers_{"shop_recharge"};
    Table<FirstGiftRow> firstGifts_{"first_cz"};
};

namespace conf {
RechargeConf& Recharge();
}
