#pragma once
// Artifacts: which of them the player owns, and what their shrine tells of them.
#include "game/manager/proxy.hpp"
#include "message/artifacts.hpp"

class WuQiProxy : public BaseProxy {
public:
    WuQiProxy();

private:
    void onList(const ArtifactListReply& reply);
    void onUsed(const ArtifactUseReply& reply);
};

namespace proxy {
WuQiProxy& WuQi();
}
