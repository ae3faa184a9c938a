/*
 * Sends a typed code just as it stands, without checking it here, and hands the reply to onGift.
 */
#pragma once
// Gift codes that players type.
#include "game/manager/proxy.hpp"
#include "message/pack.hpp"

class GiftPackCodeProxy : public BaseProxy {
public:
    GiftPackCodeProxy();
    void reqGetGift(const std::string& code) { send(GiftCodeAsk{code}); }

private:
    void onGift(const GiftCodeReply& reply);
};

namespace proxy {
GiftPackCodeProxy& GiftPackCode();
}
