#include "game/proxy/workshop_proxy.hpp"

FEATURE(proxy, Fenjie, FenjieProxy)

FenjieProxy::FenjieProxy() {
    add<MeltShardsReply>();
    add<MeltGearReply>();
    add<MeltSpiritGearReply>();
    add<FuseReply>();
}

void FenjieProxy::melt(craft::Kind kind, const std::vector<std::int32_t>& slots) {
    switch (kind) {
        case craft::cards: return sendAndWait(MeltShardsAsk{slots});
        case craft::gear: return sendAndWait(MeltGearAsk{slots});
        case craft::spiritGear: return sendAndWait(MeltSpiritGearAsk{slots});
    }
}
