#pragma once
// The world boss: its state, attacks on it, and further ones for diamonds.
#include "game/manager/proxy.hpp"
#include "message/world_boss.hpp"

class BossProxy : public BaseProxy {
public:
    BossProxy();

    void buyAttack() { request(BuyBossAttackAsk{}); }
    void fight();
    void fightAll() { request(BossFightAsk{BossFightAsk::all}); }  // BOSS_ONEKEY hears what came of it

private:
    void onState(const BossStateReply& reply, const BossStateAsk& asked);
    void onShop(const HonourShopReply& reply, const HonourShopAsk& asked);
    void onGoodsBought(const HonourBuyReply& reply);
    void onBought(const BuyBossAttackReply& reply);
    void onFight(const BossFightReply& reply, const BossFightAsk& asked);
    void setAttacks();
};

namespace proxy {
BossProxy& Boss();
}
