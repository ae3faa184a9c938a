/*
 * Sends the requests of the workshop; its replies are registered without handlers here.
 */
#include "game/proxy/workshop_proxy.hpp"

FEATURE(proxy, Fenjie, FenjieProxy)

FenjieProxy::FenjieProxy() {
    add<MeltShardsReply>();
    add<MeltGearReply>();
    add<MeltSpiritGearReply>();
    add<FuseReply>();
}

void FenjieProxy::melt(craft::Kind kind, const std::vector<std::int32_t>& slots) {
    // Each kind has a message of its own for the same list of slots. There is no default, so
    // another value would send nothing.
    switch (kind) {
        case craft::cards: return request(MeltShardsAsk{slots});
        case craft::gear: return request(MeltGearAsk{slots});
        case craft::spiritGear: return request(MeltSpiritGearAsk{slots});
    }
}
