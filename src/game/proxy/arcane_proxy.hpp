#pragma once
// The arcane trees. Screens hear the replies.
#include "game/manager/proxy.hpp"
#include "message/arcane.hpp"

class ArcaneProxy : public BaseProxy {
public:
    ArcaneProxy() { add<ArcaneReply>(); }
    void sendRequest(const ArcaneAsk& ask) { sendAndWait(ask); }
};

namespace proxy {
ArcaneProxy& Arcane();
}
