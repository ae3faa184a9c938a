/*
 * Registers the orchard's replies with their refusals ignored; nothing is cached here.
 */
#include "game/proxy/orchard_proxy.hpp"

FEATURE(proxy, Fruit, FruitProxy)

FruitProxy::FruitProxy() {
    add<FruitInfoReply>(ignored);
    add<GrowFruitReply>(ignored);
    add<SellMaterialReply>(ignored);
}
