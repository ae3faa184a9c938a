#pragma once
// The VIP levels, their gifts, and what is sold for money. What a level allows: `vipLimit`.
#include "game/base/conf.hpp"
#include "message/recharge.hpp"
#include "message/rules/vip.hpp"
#include "message/shop.hpp"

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
    const Table<VipGiftRow>& getSuperAward() const { return gifts_.once; }
    const Table<VipGiftRow>& getWeekAward() const { return gifts_.weekly; }
    const Table<VipGiftRow>& getDayAward() const { return gifts_.daily; }
    const Table<GoodsRow>& getAllVipItem() const { return goods_.vip; }
    std::int32_t getOldPrice(std::int32_t id) const;  // of such an item; 0: there is none

    const Table<RechargeRow>& getconf() const { return tiers_; }  // the dearest first
    const Table<FirstGiftRow>& getAllFirstAward() const { return firstGifts_; }

private:
    const VipExpRow& level(std::int32_t vip) const;

    Table<VipExpRow> levels_;
    VipGiftTables gifts_;
    GoodsTables goods_;
    Table<RechargeRow> tiers_;
    Table<FirstGiftRow> firstGifts_;
};

namespace conf {
RechargeConf& Recharge();
}
