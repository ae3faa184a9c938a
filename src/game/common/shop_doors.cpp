#include "game/common/shop_doors.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/tips.hpp"

bool isOpen(const ShopDoor& door) {
    const PlayerCache& player = cache::Player();
    return player.getLevel() >= door.limit || (door.vip_limit > 0 && player.getVip() >= door.vip_limit);
}

void refuseEntry(const ShopDoor& door) {
    G_TipsOfstr(door.vip_limit > 0 ? uiText("SHOP_LEVEL_VIP", {door.limit, door.vip_limit})
                                   : uiText("SHOP_LEVEL_DEC", {door.limit}));
}

void enterShop(ShopDoor::Id shop) {
    switch (shop) {
        case ShopDoor::arena: goTo(view::ALTHLETICS_SHOP); break;
        case ShopDoor::guild: goTo(view::GUILD_SHOP); break;
        case ShopDoor::souls: goTo(view::SHOP_SHENHUN); break;
        case ShopDoor::tower: goTo(view::TOWER_SHOP); break;
        case ShopDoor::honour: goTo(view::BOSS_SHOP); break;
        case ShopDoor::tavern: goTo(view::LUCKYDRAW, 2); break;
        case ShopDoor::merit: goTo(view::GUILD_TASK, 3); break;
        default: break;  // not in the street
    }
}

void visitShop(ShopDoor::Id shop) {
    const ShopDoor* door = conf::Shop().getEntranceConf().find(shop);
    if (door && isOpen(*door)) enterShop(shop);
    else if (door) refuseEntry(*door);
}
