#pragma once
// What the screens of the tower are opened with.
#include <functional>

#include "game/base/view_name.hpp"
#include "message/tower.hpp"

VIEW_NAME(CLIMB_TOWER, "climbtower.ClimbTowerView")
VIEW_NAME(TOWER_ADDITION, "climbtower.TowerAdditionView")
VIEW_NAME(TOWER_AWARD, "climbtower.TowerRank")
VIEW_NAME(TOWER_BOX, "climbtower.TowerBuyAlert")
VIEW_NAME(TOWER_BUFFINFO, "climbtower.TowerBuffInfo")
VIEW_NAME(TOWER_CHANGE, "climbtower.ClimbTowerChange")
VIEW_NAME(TOWER_CURRENT, "climbtower.TowerCurrent")
VIEW_NAME(TOWER_ELITE, "climbtower.TowerElite")
VIEW_NAME(TOWER_RECHARGE, "climbtower.TowerRecharge")
VIEW_NAME(TOWER_REWARDS, "climbtower.TowerPassRewards")
VIEW_NAME(TOWER_SHOP, "climbtower.TowerShopView")
VIEW_NAME(TOWER_TOWERTREASURES, "climbtower.TowerTreasures")
VIEW_NAME(TOWER_WIPE, "climbtower.TowerWipe")

struct TowerQuestion {  // TOWER_CURRENT
    enum Type : std::int32_t {
        resetAlive = 1,
        noBlessing,
        payForCourage,
        sweep,
        paidResetAlive,
        reset,
        paidReset,
        treasure,
        moreResets,
    } type{};
    std::int64_t price{};  // in diamonds
    std::int64_t owed{};   // of them already
    ItemEntry item{};      // the treasure, and its place
    std::int32_t index{};
    std::function<void()> sure{};  // of `payForCourage`
};

struct TowerSwept {       // TOWER_WIPE
    std::int32_t from{};  // the floor on which it began
    TowerSweepReply reply;
};
struct StarBoxes {                            // TOWER_BOX
    std::optional<std::int32_t> canBuyCount;  // none: the server decides
};
struct EliteChosen {       // TOWER_ELITE
    std::int32_t floor{};  // 0: the highest that is open
};
struct BlessingsOfSweep {};  // TOWER_BUFFINFO: the sweep chose them
