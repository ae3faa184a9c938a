#pragma once
// The doors of the shopping street, for all who lead there.
#include "game/conf/shop_conf.hpp"

bool isOpen(const ShopDoor& door);       // for this player
void refuseEntry(const ShopDoor& door);  // a toast names the level
void enterShop(ShopDoor::Id shop);       // without a look at the level
void visitShop(ShopDoor::Id shop);       // if it is open
