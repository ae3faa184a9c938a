#pragma once
// Requests of the workshop. Bag and money change by pushes that come before the reply.
#include "game/manager/proxy.hpp"
#include "message/workshop.hpp"

class FenjieProxy : public BaseProxy {
public:
    FenjieProxy();

    void melt(craft::Kind kind, const std::vector<std::int32_t>& slots);
    void compose(const std::vector<std::int32_t>& slots) { request(FuseAsk{slots}); }
};

namespace proxy {
FenjieProxy& Fenjie();
}
