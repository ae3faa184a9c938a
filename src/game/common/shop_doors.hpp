#pragma once
// The doors of the shopping street open with a level. So do the shops behind them, wherever somebody comes from:
//     ENTRANCE(TOWER_SHOP, {.admits = isAdmitted<ShopDoor::tower>, .isOver = true})
#include "game/conf/shop_conf.hpp"

bool isOpen(const ShopDoor& door);    // for this player
void refuseAt(const ShopDoor& door);  // a toast names the level
bool isAdmitted(ShopDoor::Id shop);
template <ShopDoor::Id shop>
bool isAdmitted() {
    return isAdmitted(shop);
}
