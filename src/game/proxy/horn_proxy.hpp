#pragma once
// Words that are heard all over the town.
#include "game/manager/proxy.hpp"
#include "message/chat.hpp"

class HornProxy : public BaseProxy {
public:
    HornProxy() {
        add<HornReply>();
        add<HornPush>(ignored);
    }
    void sendMsg(const std::string& words) { send(HornAsk{words}); }
};

namespace proxy {
HornProxy& Horn();
}
