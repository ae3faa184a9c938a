#pragma once
// Requests about the campaign, and battles. So far: how often stages can still be played, and replays.
#include "game/base/proxy.hpp"
#include "message/copy.hpp"
#include "message/fight.hpp"

class CopyProxy : public BaseProxy {
public:
    CopyProxy();

    void send_107010(const std::vector<std::int32_t>& stages) { sendAndWait(StageTimesAsk{stages}); }

private:
    void onReplay(const FightReplay& reply);
};

namespace proxy {
CopyProxy& copy();
}
