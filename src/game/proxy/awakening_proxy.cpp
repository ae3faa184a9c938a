/*
 * Passes awakening replies on to the screens, and after a hole is filled or a place awakens has
 * the bag cache lower that fighter's jx point. The fighter is known from the question, as the
 * replies are not read.
 */
#include "game/proxy/awakening_proxy.hpp"

#include "game/cache/pack_cache.hpp"

FEATURE(proxy, Juexing, JueXingProxy)

JueXingProxy::JueXingProxy() {
    add<AwakeningReply>();
    add(&JueXingProxy::onFilled);
    add(&JueXingProxy::onAwake);
    add<MakeMaterialReply>();
}

void JueXingProxy::onFilled(const FillHoleReply&, const FillHoleAsk& asked) {
    cache::Pack().lowerJxPoint(asked.fightSeq);
}
void JueXingProxy::onAwake(const AwakenReply&, const AwakenAsk& asked) { cache::Pack().lowerJxPoint(asked.fightSeq); }
