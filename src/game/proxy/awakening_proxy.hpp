/*
 * Declares the proxy that sends the four awakening questions, one overload of send_jx for each.
 * Only filling and awakening have handlers here, because only they change the bag cache.
 */
#pragma once
// Places of the line-up awaken. Screens hear the replies.
#include "game/manager/proxy.hpp"
#include "message/awakening.hpp"

class JueXingProxy : public BaseProxy {
public:
    JueXingProxy();
    void send_jx(const AwakeningAsk& ask) { request(ask); }
    void send_jx(const FillHoleAsk& ask) { request(ask); }
    void send_jx(const AwakenAsk& ask) { request(ask); }
    void send_jx(const MakeMaterialAsk& ask) { request(ask); }

private:
    void onFilled(const FillHoleReply& reply, const FillHoleAsk& asked);
    void onAwake(const AwakenReply& reply, const AwakenAsk& asked);
};

namespace proxy {
JueXingProxy& Juexing();
}
