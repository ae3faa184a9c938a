#pragma once
// The player's head, by its whole code.
#include "game/manager/proxy.hpp"
#include "message/player.hpp"

class HeadProxy : public BaseProxy {
public:
    HeadProxy();
    void reqGetHead(std::int32_t code);

private:
    void onHead(const HeadReply& reply, const HeadAsk& asked);
    void onRefused(int) {}
};

namespace proxy {
HeadProxy& head();
}
