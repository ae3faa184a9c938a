/*
 * Asks for a new head and, once it is granted, stores the code from the ask, since the reply is
 * not read.
 */
#include "game/proxy/head_proxy.hpp"

#include "game/cache/player_cache.hpp"

FEATURE(proxy, head, HeadProxy)

HeadProxy::HeadProxy() { add(&HeadProxy::onHead, &HeadProxy::onRefused); }

void HeadProxy::reqGetHead(std::int32_t code) {
    print("career_:", code);
    send(HeadAsk{code});
}

void HeadProxy::onHead(const HeadReply&, const HeadAsk& asked) { cache::Player().setHead(asked.vipIcon); }
