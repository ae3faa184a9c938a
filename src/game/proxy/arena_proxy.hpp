/*
 * Declares the proxy for the arena. Its public methods only send questions, apart from
 * rewardWaits(); the answers come back to the private handlers, which the constructor registers.
 * Several handlers also take the question that was asked, since it holds what the reply leaves
 * out, such as the ids of the compared players.
 */
#pragma once
// The arena, its shop, and the comparison of two line-ups.
#include "game/manager/proxy.hpp"
#include "message/arena.hpp"
#include "message/compare.hpp"

class ArenaProxy : public BaseProxy {
public:
    ArenaProxy();

    void fight(const LadderEntry& opponent);
    // Needs an earlier fight(), which leaves the opponent's rank in the fight cache.
    void fightAgain();                          // against the same
    void sweep(const ArenaSweepAsk& opponent);  // by his rank
    bool rewardWaits() const;                   // as far as this device knows
    void claimReward();
    // Sets the opponent against the player's own line-up, while compare() takes any two players.
    void compareWith(Id64 opponent) { request(ArenaCompareAsk{opponent}); }
    void compare(Id64 left, Id64 right) { request(CompareAsk{left, right}); }

    void send_114006() { request(ArenaGoodsAsk{}); }
    void send_114007(const ArenaExchangeAsk& purchase) { request(purchase); }
    void send_105011() { request(ArenaAwardsAsk{}); }
    void send_105012(std::int32_t index) { request(ArenaAwardAsk{index}); }

private:
    void onRAthleticsInfo(const ArenaReply& reply, const ArenaAsk& asked);
    void onRAthleticsFight(const ArenaFightReply& reply);
    void onFightRefused(int status);
    void onRAthleticsWipe(const ArenaSweepReply& reply, const ArenaSweepAsk& asked);
    void onReward(const ArenaRewardReply& reply, const ArenaRewardAsk& asked);
    void onNoReward(int status);
    void onRAthleticsCompare(const ArenaCompareReply& reply, const ArenaCompareAsk& asked);
    void onCompare(const CompareReply& reply, const CompareAsk& asked);
    void onCompareAcross(const CompareAcrossReply& reply, const CompareAcrossAsk& asked);
    void onAward(const ArenaAwardReply& reply);
};

namespace proxy {
ArenaProxy& Arena();
}
