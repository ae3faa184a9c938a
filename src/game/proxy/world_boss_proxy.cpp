/*
 * Keeps the state of the world boss and the number of attacks left. State and fight replies are
 * cached first, then setAttacks copies the number from the cache to the player's badge. The
 * passing of time, a property push and a used item can each lead to a new request for the state,
 * as long as the boss window exists.
 */
#include "game/proxy/world_boss_proxy.hpp"

#include "game/base/player_events.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/world_boss_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/world_boss.hpp"
#include "message/item_kinds.hpp"

FEATURE(proxy, Boss, BossProxy)

BossProxy::BossProxy() {
    add(&BossProxy::onState);
    add(&BossProxy::onBought);
    add(&BossProxy::onShop);
    add(&BossProxy::onGoodsBought);
    add(&BossProxy::onFight);
    // Captures nothing, so the listeners below can each hold a copy after the constructor has
    // ended.
    const auto refresh = [] {
        if (mgr::ViewMgr().get(view::BOSS_MAIN)) request(BossStateAsk{});
    };
    hear<SecondPassed>([this, refresh](const SecondPassed& time) {
        // The cache is told of each elapsed span and answers whether anything came of it;
        // otherwise badge and server are left alone.
        if (!cache::Boss().pass(time.elapsed)) return;
        setAttacks();
        refresh();
    });
    hear<PropertyPush>([refresh](const PropertyPush& push) {
        if (push.find(property_index::BOSS_CHANGED)) mgr::NetMgr().unasked(refresh);
    });
    hear<ItemUsed>([refresh](const ItemUsed& used) {
        // Only items of the boss kind matter here; others cause no request.
        if (checkMid(used.mId, PRO_USE_BOSS)) refresh();
    });
}

void BossProxy::setAttacks() {
    // Reads the cache, so it must be called after the cache has changed.
    cache::Player().updateProperty(property_index::REAND_BOSS, cache::Boss().attacksLeft());
}

void BossProxy::onState(const BossStateReply& reply, const BossStateAsk& asked) {
    cache::Boss().setData(reply);
    setAttacks();
    mgr::ViewMgr().showAnswer(view::BOSS_MAIN, asked.opens);
}

void BossProxy::onBought(const BuyBossAttackReply&) {
    // The purchase reply is not read; an open window gets the new number with the state.
    if (mgr::ViewMgr().get(view::BOSS_MAIN)) request(BossStateAsk{});
}

void BossProxy::onShop(const HonourShopReply& reply, const HonourShopAsk& asked) {
    mgr::ViewMgr().showAnswer(view::BOSS_SHOP, asked.opens, reply);
}
void BossProxy::onGoodsBought(const HonourBuyReply&) { G_TipsOfstr(uiText("RES_TEAM_58")); }

void BossProxy::fight() {
    // Without an attack left the player is led to buy one, and no battle is started.
    if (cache::Boss().attacksLeft() < 1) return G_Buy_BOSS();
    startBattle(BossFightAsk{BossFightAsk::one});
}

void BossProxy::onFight(const BossFightReply& reply, const BossFightAsk& asked) {
    // Both kinds of fight update the cache and the badge before they part below.
    cache::Boss().setBossValue(reply);
    setAttacks();
    // Fighting with all attacks shows no battle; the state is fetched instead. A single attack
    // goes on to its battle.
    if (asked.type == BossFightAsk::all) send(BossStateAsk{});  // where that has brought him
    else battleCame(reply, fight_vs_type::boss);
}
