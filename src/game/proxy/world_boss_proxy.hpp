#pragma once
// The world boss: its state, attacks on it, and further ones for diamonds.
#include "game/manager/proxy.hpp"
#include "message/world_boss.hpp"

class BossProxy : public BaseProxy {
public:
    BossProxy();

    void askState() { sendAndWait(BossStateAsk{}); }
    void buyAttack() { sendAndWait(BuyBossAttackAsk{}); }
    void askShop(HonourShopAsk wish = {}) { sendAndWait(wish); }
    void fight();
    void fightAll() { sendAndWait(BossFightAsk{BossFightAsk::all}); }  // BOSS_ONEKEY hears what came of it

private:
    void onState(const BossStateReply& reply);
    void onShop(const HonourShopReply& reply, const HonourShopAsk& asked);
    void onBought(const BuyBossAttackReply& reply);
    void onFight(const BossFightReply& reply, const BossFightAsk& asked);
    void setAttacks();
};

namespace proxy {
BossProxy& Boss();
}
