#pragma once
// What the screens about gems are opened with: STONE_SYSTEM takes the `WornPlace` whose sockets it shows, STONE_UPGRADE
// the `GemPlace` of the gem that grows, STONE_MOSAIC the `MasterPage` that holds it.
#include <functional>

#include "game/base/view_name.hpp"
#include "game/screens/gear.hpp"

VIEW_NAME(STONE_BUYINFO, "stoneSystem.stoneSystemBuyTipsView")
VIEW_NAME(STONE_MOSAIC, "stoneSystem.stoneSystemMosaic")
VIEW_NAME(STONE_SELECT, "stoneSystem.stoneSysstemSelectView")
VIEW_NAME(STONE_SYSTEM, "stoneSystem.stoneSystemView")
VIEW_NAME(STONE_UPGRADE, "stoneSystem.stoneUpgradeView")

struct GemWanted {  // STONE_SELECT
    PackItems candidates;
    std::function<void(const std::shared_ptr<PackItem>& gem)> take;
};

struct GemPurchase {  // STONE_BUYINFO
    ItemId gem{};
    std::int32_t count{1};
};
