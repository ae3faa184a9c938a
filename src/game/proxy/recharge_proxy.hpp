#pragma once
// What is sold for money, and the gifts for the first purchases. Paying is up to the platform: see `Sdk::pay`.
#include "game/manager/proxy.hpp"
#include "message/recharge.hpp"

class RechargeProxy : public BaseProxy {
public:
    RechargeProxy();

    void sendRechargeList() { send(RechargeListAsk{}); }
    void takeFirstGift(std::int32_t gift) { request(FirstGiftAsk{gift}); }

private:
    void onList(const RechargeListReply& reply);
    void onListRefused(int status);
    void onFirstGifts(const FirstGiftsReply& reply, const FirstGiftsAsk& asked);
};

namespace proxy {
RechargeProxy& Recharge();
}
