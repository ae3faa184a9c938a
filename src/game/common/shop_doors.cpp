#include "game/common/shop_doors.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/common/wanted.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"

namespace {

template <const ViewName& screen>
void open() {
    if (isOpenYet(screen)) mgr::ViewMgr().showView(screen);
}

// Only for members: others see which guilds they can join.
template <const ViewName& screen, class Wish>
void askGuild() {
    if (cache::Player().getguildName().empty()) {
        G_TipsOfstr(uiText("GUILD_DEC_66"));
        announce(GuildsWanted{});
    } else if (isOpenYet(screen)) {
        announce(Wish{});
    }
}

constexpr struct {
    ShopDoor::Id shop;
    void (*enter)();
} shops[] = {
    {ShopDoor::arena, open<view::ALTHLETICS_SHOP>},
    {ShopDoor::guild, askGuild<view::GUILD_SHOP, GuildShopWanted>},
    {ShopDoor::souls, open<view::SHOP_SHENHUN>},
    {ShopDoor::tower, open<view::TOWER_SHOP>},
    {ShopDoor::honour, want<view::BOSS_SHOP>},
    {ShopDoor::tavern,
     [] {
         G_GoToView({"LUCKYDRAW", 2});
     }},
    {ShopDoor::merit, askGuild<view::GUILD_TASK, MeritShopWanted>},
};

}  // namespace

bool isOpen(const ShopDoor& door) {
    const PlayerCache& player = cache::Player();
    return player.getLevel() >= door.limit || (door.vip_limit > 0 && player.getVip() >= door.vip_limit);
}

void refuseEntry(const ShopDoor& door) {
    G_TipsOfstr(door.vip_limit > 0 ? uiText("SHOP_LEVEL_VIP", {door.limit, door.vip_limit})
                                   : uiText("SHOP_LEVEL_DEC", {door.limit}));
}

void enterShop(ShopDoor::Id shop) {
    for (const auto& [id, enter] : shops)
        if (id == shop) enter();
}

void visitShop(ShopDoor::Id shop) {
    const ShopDoor* door = conf::Shop().getEntranceConf().find(shop);
    if (door && isOpen(*door)) enterShop(shop);
    else if (door) refuseEntry(*door);
}
