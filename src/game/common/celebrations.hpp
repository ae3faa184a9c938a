#pragma once
// The screens that open by themselves when the server has told of something to celebrate, and what they take.
#include "game/common/dialogs.hpp"
#include "message/item.hpp"

struct LevelUp;

void showLevelUp(const LevelUp& change);  // not in a battle, whose last screen shows it
void showPowerChange(PowerChange change);

struct VipReached {  // VIP_TIPS
    std::int32_t vip{};
};
void showVip(VipReached reached);

struct MonthCardsWon {     // ACTIVEMONTH_AWARD; VIP_TIPS, when it is open, keeps it until it closes
    std::int32_t cards{};  // 1 the month card, 2 the extreme card, 3 both
};
void showMonthCards(MonthCardsWon won);

struct MasterReached {    // FORMATIONTIP
    std::int32_t type{};  // of the item properties from FIRST_MASTER to LAST_MASTER
    std::int64_t lv{};
    ItemId mId{};
};
void showMasters(const PackItem& before, const PackItem& now);
