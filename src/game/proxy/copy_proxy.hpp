#pragma once
// Requests about the campaign, and battles. So far: how often stages can still be played, and replays.
#include "game/manager/proxy.hpp"
#include "message/copy.hpp"
#include "message/fight.hpp"

class CopyProxy : public BaseProxy {
public:
    CopyProxy();

    void send_107006() { send(ChapterMarksAsk{}); }

private:
    void onReplay(const FightReplay& reply);
    void onFightRefused(int status);

    Hearing entered_;
};

namespace proxy {
CopyProxy& copy();
}
