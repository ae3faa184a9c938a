#pragma once
// Requests to the tavern. Its bar also sells what restores attempts.
#include "game/manager/proxy.hpp"
#include "message/lucky.hpp"

class LuckyProxy : public BaseProxy {
public:
    LuckyProxy();

    void send_msg(const LuckyShopAsk& ask) { sendAndWait(ask); }
    void send_msg(const LuckyCountAsk& ask) { sendAndWait(ask); }

private:
    void ReturnShop(const LuckyShopReply& reply, const LuckyShopAsk& asked);
};

namespace proxy {
LuckyProxy& lucky();
}
