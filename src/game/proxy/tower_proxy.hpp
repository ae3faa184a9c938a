/*
 * Declares the requests of the tower and the handlers of their answers. Battles, sweeps,
 * blessings, treasures and elite bosses are asked for here, while the state they change lives in
 * the tower cache and not in this class.
 */
#pragma once
// The tower.
#include "game/manager/proxy.hpp"
#include "message/tower.hpp"

class TowerProxy : public BaseProxy {
public:
    TowerProxy();

    // Goes through startBattle instead of a plain request, as does fightElite.
    void fight(std::int32_t floor);
    void fightElite(std::int32_t floor);
    void sweep() { request(TowerSweepAsk{}); }
    void askOffers() { send(TowerOffersAsk{}); }
    void choose(std::vector<std::int32_t> places) { send(TowerChoiceAsk{std::move(places)}); }  // none: {-1}
    // With `opens` false the list is cached, and is shown only if it hasn't shown itself yet.
    void askTreasures(bool opens = false) { send(TowerTreasuresAsk{.opens = opens}); }
    void buyTreasure(std::int32_t index) { request(TowerTreasureAsk{index}); }
    // Serves both looking and buying; a purchase is followed by a look of its own accord.
    void send_115021(TowerEliteAsk::Type type) { request(TowerEliteAsk{type}); }

private:
    void onRTowerInfo(const TowerState& reply, const TowerAsk& asked);
    // Not only an error handler: waiting rewards make it begin the claim that leads back to the
    // reset.
    void onInfoRefused(int status);
    void onRTowerFight(const TowerFightReply& reply);
    void onEliteFight(const TowerEliteFightReply& reply);
    void onRTowerWipe(const TowerSweepReply& reply);
    void onRTowerRankAward(const TowerRankReply& reply);
    void onRTGetBuffInfo(const TowerOffersReply& reply);
    void onNothingOffered(int) {}  // it was only a question
    void onRTChangeBuff(const TowerChoiceReply& reply);
    // Shows the error and asks for the state anew, to undo what was counted ahead.
    void onChoiceRefused(int status);
    void onRTTreasuresInfo(const TowerTreasuresReply& reply, const TowerTreasuresAsk& asked);
    void onRBuyTreasures(const TowerTreasureReply& reply);
    void onStars(const TowerStarsReply& reply, const TowerStarsAsk& asked);
    // Acts only for a claim made on the way to a reset.
    void onStarsClaimed(const TowerStarsClaimReply& reply, const TowerStarsClaimAsk& asked);
    void onElite(const TowerEliteReply& reply, const TowerEliteAsk& asked);
    void onShopAward(const TowerAwardReply& reply);
};

namespace proxy {
TowerProxy& Tower();
}
