#pragma once
// Requests to the tavern. Its bar also sells what restores attempts.
#include "game/manager/proxy.hpp"
#include "message/tavern.hpp"

struct CardsDrawn {  // for the tavern, which shows them
    ItemEntries items;
    std::int32_t way{};  // of DrawAsk
};

class LuckyProxy : public BaseProxy {
public:
    LuckyProxy();

    // `free`: it is on the house, so nobody asks for tickets or diamonds.
    void sendMessage(DrawAsk::Way way, bool free = false);
    void send_msg(const LuckyShopAsk& ask) { request(ask); }
    void send_msg(const LuckyCountAsk& ask) { request(ask); }

private:
    static bool canPay(DrawAsk::Way way, bool free);
    void keepDataInfo(const DrawReply& reply, const DrawAsk& asked);
    void ReturnShop(const LuckyShopReply& reply, const LuckyShopAsk& asked);

    DrawAsk::Way last_{};  // that the player wanted
};

namespace proxy {
LuckyProxy& lucky();
}
