#pragma once
// Requests about the campaign. So far: how often stages can still be played.
#include "game/base/proxy.hpp"
#include "message/copy.hpp"

class CopyProxy : public BaseProxy {
public:
    CopyProxy() { add<StageTimesReply>(); }

    void send_107010(const std::vector<std::int32_t>& stages) { sendAndWait(StageTimesAsk{stages}); }
};

namespace proxy {
CopyProxy& copy();
}
