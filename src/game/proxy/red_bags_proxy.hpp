#pragma once
// Red bags: sent to everybody or to the guild, and grabbed by whoever is quick.
#include "game/manager/proxy.hpp"
#include "message/red_bags.hpp"

class RedBagProxy : public BaseProxy {
public:
    RedBagProxy();
    void sendRedBag(const SendRedBagAsk& redBag) { send(redBag); }
    void reqGetRedbag(Id64 redBag) { send(GrabAsk{redBag}); }
    static void hideForToday(bool hidden);  // the one that floats about

private:
    void reqGetRedbagCallback(const GrabReply& reply, const GrabAsk& asked);
    void onNoRedBag(int status, const GrabReply& reply, const GrabAsk& asked);
};

namespace proxy {
RedBagProxy& Redbag();
}
