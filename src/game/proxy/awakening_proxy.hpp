#pragma once
// Places of the line-up awaken. Screens hear the replies.
#include "game/manager/proxy.hpp"
#include "message/awakening.hpp"

class JueXingProxy : public BaseProxy {
public:
    JueXingProxy();
    void send_jx(const AwakeningAsk& ask) { sendAndWait(ask); }
    void send_jx(const FillHoleAsk& ask) { sendAndWait(ask); }
    void send_jx(const AwakenAsk& ask) { sendAndWait(ask); }
    void send_jx(const MakeMaterialAsk& ask) { sendAndWait(ask); }

private:
    void onFilled(const FillHoleReply& reply, const FillHoleAsk& asked);
    void onAwake(const AwakenReply& reply, const AwakenAsk& asked);
};

namespace proxy {
JueXingProxy& Juexing();
}
