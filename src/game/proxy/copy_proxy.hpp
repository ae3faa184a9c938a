#pragma once
// Requests about the campaign. So far: how often stages can still be played.
#include "game/base/proxy.hpp"
#include "message/copy.hpp"

class CopyProxy : public BaseProxy {
public:
    CopyProxy();

    void send_107010(const std::vector<std::int32_t>& stages) { sendAndWait(StageTimesAsk{stages}); }
    void send_107006() { send(ChapterMarksAsk{}); }

private:
    Hearing entered_;
};

namespace proxy {
CopyProxy& copy();
}
