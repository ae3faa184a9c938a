/*
 * Lets a player through a shop's door by level or by VIP level, and names the limits to those who
 * are refused.
 */
#include "game/common/shop_doors.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"

bool isOpen(const ShopDoor& door) {
    const PlayerCache& player = cache::Player();
    // A vip_limit of 0 means that there is no way in by VIP, not that everyone passes.
    return player.getLevel() >= door.limit || (door.vip_limit > 0 && player.getVip() >= door.vip_limit);
}

void refuseAt(const ShopDoor& door) {
    G_TipsOfstr(door.vip_limit > 0 ? uiText("SHOP_LEVEL_VIP", {door.limit, door.vip_limit})
                                   : uiText("SHOP_LEVEL_DEC", {door.limit}));
}

bool isAdmitted(ShopDoor::Id shop) {
    const ShopDoor* door = conf::Shop().getEntranceConf().find(shop);
    if (!door || isOpen(*door)) return true;
    refuseAt(*door);
    return false;
}
