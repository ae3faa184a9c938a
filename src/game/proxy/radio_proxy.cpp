#include "game/proxy/radio_proxy.hpp"

#include "game/cache/fight_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/debug.hpp"
#include "game/common/got_items.hpp"
#include "game/common/player_events.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"

FEATURE(proxy, Radio, RadioProxy)

namespace {

constexpr int bagFull = 21030001;
constexpr int tooFewDiamonds = 20010001;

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

void readAfter(LevelUp& change) {
    const PlayerCache& player = cache::Player();
    change.level = player.getLevel();
    change.newTili = player.getProperty(property_index::TILI);
    change.newadv = player.getProperty(property_index::ADVENT_COUNT);
    change.newarean = player.getProperty(property_index::ATHLETICS_COUT);
    change.newvip = player.getVip();
}

// After a battle its last screen shows it.
void showLevelUp(const LevelUp& change) {
    constexpr int topmost = 1000;
    if (cache::Fight().fightState == 0 && !mgr::ViewMgr().get(view::LEVEL_UP))
        mgr::ViewMgr().showView(view::LEVEL_UP, change, {.layer = topmost});
}

}  // namespace

RadioProxy::RadioProxy() {
    add(&RadioProxy::onItems, &RadioProxy::onItemsRefused);
    add(&RadioProxy::onProperties);
    add(&RadioProxy::onMoney);
    add(&RadioProxy::onChest, &RadioProxy::onItemsRefused);
    add<AwakeningPush>();
    add(&RadioProxy::onBought, &RadioProxy::onBuyingRefused);
    add(&RadioProxy::onPurchasesLeft);
    add(&RadioProxy::onRole);
    add<MaterialReply>();
}

void RadioProxy::onProperties(const PropertyPush& push) {
    debugprint("人物更新成功！！！！！！");
    constexpr std::int32_t headCode = 40202;
    PlayerCache& player = cache::Player();
    LevelUp change;
    readBefore(change);
    bool newLevel = false;
    for (const Property& property : push.property) {
        if (property.type == headCode) player.setHead(static_cast<std::int32_t>(property.value));
        newLevel |= property.type == property_index::LV;
        player.updateProperty(property.type, property.value);
    }
    readAfter(change);
    if (!newLevel) return;
    levelup_ = true;
    announce(change);
    showLevelUp(change);
}

void RadioProxy::onMoney(const MoneyPush& push) {
    debugprint("资源更新成功！！！！！！");
    for (const auto& [type, amount] : push.money) cache::Fortune().updateFortuneInfo(type, amount);
}

void RadioProxy::onItems(const PackPush& push) {
    debugprint("背包更新成功！！！！！！");
    for (const auto& item : push.packInfo.itemBaseInfo)
        announce(ItemPushed{itemBand(item->index), push.packInfo.opType, item});
    announce(ItemsPushed{});
}

void RadioProxy::onItemsRefused(int status) {
    if (status == bagFull) G_TipsOfstr(uiText("NO_ENOUGH_PACK"));
    else G_TipsError(status);
}

void RadioProxy::onChest(const ChestPush& push) { showGotItems({.items = push.itemInfo, .onlyOne = true}); }

void RadioProxy::onRole(const RoleInfoReply& reply) { cache::Player().setRoleInfo(reply.roleInfo); }

void RadioProxy::onBought(const BuyCountReply& reply) {
    debugprint("购买成功");
    constexpr std::int64_t arenaSet = 5;
    if (reply.stype == property_index::ATHLETICS_COUT)
        cache::Player().addToProperty(property_index::ATHLETICS_CAN_BUY_COUNT, arenaSet);
}

void RadioProxy::onBuyingRefused(int status) {
    if (status == tooFewDiamonds) G_TipsForNoEnough(money::diamonds);
    else G_TipsError(status);
}

// Both numbers count what the purchases restore, not the purchases.
void RadioProxy::onPurchasesLeft(const BuyStaminaReply& reply, const BuyStaminaAsk& asked) {
    PlayerCache& player = cache::Player();
    if (asked.stype == property_index::TILI) {
        const std::int32_t points = std::max(1, conf::Item().getExp(PRO_USE_TL.front()));
        player.updateProperty(property_index::TILI_BUY, reply.count / points);
        player.buyCount = reply.buyCount / points;
        mgr::ViewMgr().showView(view::ROLE_BUY_TILI, Attempts::stamina);
    } else if (asked.stype == property_index::ADVENT_COUNT) {
        const std::int32_t attempts = std::max(1, conf::Item().getExp(PRO_USE_TM.front()));
        player.updateProperty(property_index::VIP_BUY_ADVENT, reply.count / attempts);
        player.advbuyCount = reply.buyCount / attempts;
    }
}
