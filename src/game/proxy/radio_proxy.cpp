/*
 * Takes in what the server says of the role, its money, its items and its bought attempts, and
 * passes it on to caches, listeners and screens. Property pushes and whole-role replies both go
 * through celebrate(), which compares the player before and after the change to find what is worth
 * showing. A new level also sets levelup_, which stays set until setLevelup() is called. Level-ups
 * that came with a battle wait in the fight cache and are picked up on reconnecting.
 */
#include "game/proxy/radio_proxy.hpp"

#include "game/base/debug.hpp"
#include "game/base/player_events.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/celebrations.hpp"
#include "game/common/got_items.hpp"
#include "game/common/in_town.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/role.hpp"
#include "game/screens/tips.hpp"
#include "message/item_kinds.hpp"
#include "message/login.hpp"
#include "message/month_cards.hpp"
#include "message/status.hpp"

FEATURE(proxy, Radio, RadioProxy)

namespace {

// Has to run before the news is applied, which overwrites these very properties in the cache.
void readBefore(LevelUp& change) {
    const PlayerCache& player = cache::Player();
    change.tili_befor = player.getProperty(property_index::TILI);
    change.oldadv = player.getProperty(property_index::ADVENT_COUNT);
    change.arencout = player.getProperty(property_index::ATHLETICS_COUT);
    change.oldmaxtil = player.getProperty(property_index::MAX_TILI);
    change.oldmaxadv = player.getProperty(property_index::ADVENT_MAXCOUNT);
    change.oldmaxaream = player.getProperty(property_index::ATHLETICS_MAX);
    change.vip = player.getVip();
}

// Reads the same cache again once the news is in. The maxima are noted only before the change.
void readAfter(LevelUp& change) {
    const PlayerCache& player = cache::Player();
    change.level = player.getLevel();
    change.newTili = player.getProperty(property_index::TILI);
    change.newadv = player.getProperty(property_index::ADVENT_COUNT);
    change.newarean = player.getProperty(property_index::ATHLETICS_COUT);
    change.newvip = player.getVip();
}

}  // namespace

RadioProxy::RadioProxy() {
    add(&RadioProxy::onItems);
    add(&RadioProxy::onProperties, ignored);
    add(&RadioProxy::onMoney, ignored);
    add(&RadioProxy::onChest, &RadioProxy::onChestRefused);
    add<AwakeningPush>();
    add(&RadioProxy::onBought, &RadioProxy::onBuyingRefused);
    add(&RadioProxy::onPurchases, ignored);
    add(&RadioProxy::onRole);
    add<MaterialReply>(ignored);
    // It came with a battle whose answer was lost.
    hear<ReconnectReply>([](const auto&) {
        FightCache& fight = cache::Fight();
        // The exchange stands last on purpose: the waiting level-up is cleared only if no fight is
        // on and the main scene is up. Otherwise it stays for the next reconnection, and once
        // taken it is not shown twice.
        if (fight.fightState == 0 && mgr::SceneMgr().checkCurScene() == scene::MAIN &&
            std::exchange(fight.fightLevelUp, 0) > 0)
            whenInTown(view::LEVEL_UP, fight.fightLevelParams);
    });
    hear<BagChanged>([](const BagChanged& change) {
        // Both sides are dereferenced, so a change that has only one of them is passed over.
        if (change.before && change.now) showMasters(*change.before, *change.now);
    });
}

// --- the role ---

void RadioProxy::onProperties(const PropertyPush& push) {
    debugprint("人物更新成功！！！！！！");
    celebrate([&push] {
        for (const auto& [type, value] : push.property) cache::Player().updateProperty(type, value);
    });
    // Looked up in the push and not in the cache, so that only a push which carries the card opens
    // its screen. A missing value and 0 both open nothing.
    if (const auto cards = push.find(property_index::READND_MONTH_WIN).value_or(0))
        showMonthCards({static_cast<std::int32_t>(cards)});
}

// What has grown while the line was down is worth as much.
void RadioProxy::onRole(const RoleInfoReply& reply) {
    celebrate([&reply] { cache::Player().setRoleInfo(reply.roleInfo); });
}

void RadioProxy::celebrate(const std::function<void()>& news) {
    const PlayerCache& player = cache::Player();
    // Copied as numbers before news() runs, because player refers to the cache that news()
    // changes.
    const std::int64_t power = player.getPower(), level = player.getLevel();
    LevelUp change;
    readBefore(change);
    news();
    readAfter(change);

    // Nothing is shown when the power was 0 before: 0 to 5000 stays silent, while 5000 to 5200 or
    // to 4800 is shown.
    if (power > 0 && power != player.getPower()) showPowerChange({power, player.getPower()});
    if (level != player.getLevel()) {
        // Set before the announcement, so that whoever hears it already finds getLevelup() true.
        levelup_ = true;
        announce(change);
        showLevelUp(change);
    }
    if (change.newvip != change.vip) showVip({player.getVip()});
}

// --- money and items ---

void RadioProxy::onMoney(const MoneyPush& push) {
    debugprint("资源更新成功！！！！！！");
    for (const auto& [type, amount] : push.money) cache::Fortune().updateFortuneInfo(type, amount);
}

void RadioProxy::onItems(const PackPush& push) {
    debugprint("背包更新成功！！！！！！");
    for (const auto& item : push.packInfo.itemBaseInfo)
        announce(ItemPushed{itemBand(item->index), push.packInfo.opType, item});
    // Comes once after all the items, and after an empty push too, so a listener can wait for it
    // and deal with the whole push in one go.
    announce(ItemsPushed{});
}

void RadioProxy::onChest(const ChestPush& push) {
    debugprint("宝箱更新成功！！！！！！");
    showGotItems({.items = push.itemInfo, .onlyOne = true});
}

void RadioProxy::onChestRefused(int status) {
    // Only a full bag is told to the player; other refusals of a chest pass silently.
    if (status == status::bagFull) G_TipsError(status);
}

// --- attempts ---

void RadioProxy::onBought(const BuyCountReply& reply) {
    debugprint("购买成功");
    constexpr std::int64_t arenaSet = 5;
    // Only arena attempts change a property here, by the fixed step above; for other types nothing
    // more is done.
    if (reply.stype == property_index::ATHLETICS_COUT)
        cache::Player().addToProperty(property_index::ATHLETICS_CAN_BUY_COUNT, arenaSet);
}

void RadioProxy::onBuyingRefused(int status) {
    if (status == status::tooLittleGold) G_TipsForNoEnough(money::diamonds);
    else G_TipsError(status);
}

// The reply counts in what the purchases restore.
void RadioProxy::onPurchases(const BuyStaminaReply& reply, const BuyStaminaAsk& asked) {
    constexpr std::int32_t mostPurchases = 1'000'000;
    PlayerCache& player = cache::Player();
    const auto keep = [&](std::int32_t left, std::int32_t& made, ItemId restoring) {
        // Both counts are divided by what one item restores: if that is 50, a count of 150 means 3
        // left and a buyCount of 100 means 2 made. The lower bound of 1 keeps an item without such
        // a value from causing a division by zero.
        const std::int32_t each = std::max(1, conf::Item().getExp(restoring));
        player.updateProperty(left, reply.count / each);
        made = std::clamp(reply.buyCount / each, 0, mostPurchases);
    };
    if (asked.stype == property_index::ADVENT_COUNT)
        keep(property_index::VIP_BUY_ADVENT, player.advbuyCount, PRO_USE_TM[0]);
    if (asked.stype == property_index::TILI) {
        keep(property_index::TILI_BUY, player.buyCount, PRO_USE_TL[0]);
        // Comes after keep(), so that the screen finds the new counts in the cache. Only stamina
        // opens it; the other type just updates its counts.
        mgr::ViewMgr().showView(view::ROLE_BUY_TILI, Attempts::stamina);
    }
}
