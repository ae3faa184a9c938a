/*
 * Registers the replies about fruit and sold material, each with ignored.
 */
#include "game/proxy/fruit_proxy.hpp"

FEATURE(proxy, Fruit, FruitProxy)

FruitProxy::FruitProxy() {
    add<FruitInfoReply>(ignored);
    add<GrowFruitReply>(ignored);
    add<SellMaterialReply>(ignored);
}
