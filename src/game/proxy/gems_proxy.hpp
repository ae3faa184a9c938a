/*
 * Turns gem actions into requests and declares the handlers for two of the replies. A gem already
 * in place is addressed by GemPlace::index(), a purchase by gem number and count.
 */
#pragma once
// Requests about gems. What they change comes as pushes, before the reply.
#include "game/manager/proxy.hpp"
#include "message/gems.hpp"
#include "message/worn.hpp"

class stonSystemProxy : public BaseProxy {
public:
    stonSystemProxy();

    void sendStoneMosaicMsg(const SetGemsAsk& gems) { request(gems); }
    // The list is taken by value and moved into the ask, so a caller that hands over a temporary
    // pays for no copy.
    void sendStoneUpgradeMsg(GemPlace gem, std::vector<std::int32_t> food) {
        request(FeedGemAsk{gem.index(), std::move(food)});
    }
    void sendUnLoadStoneMsg(GemPlace gem) { request(TakeGemOutAsk{gem.index()}); }
    void sendBuyStoneMsg(std::int32_t gem, std::int32_t count) { request(BuyGemsAsk{gem, count}); }

private:
    // Empty because the pushes have already brought the change; it is there to be paired with the
    // refusal handler.
    void onTakenOut(const TakeGemOutReply&) {}
    void onTakingOutRefused(int status);
    void onBought(const BuyGemsReply& reply);
    void onPurchaseRefused(int status);
};

namespace proxy {
stonSystemProxy& StoneSystem();
}
