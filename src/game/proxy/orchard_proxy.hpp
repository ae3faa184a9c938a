#pragma once
// The fruit trees, and selling materials. Screens hear the replies; a refusal changes nothing.
#include "game/manager/proxy.hpp"
#include "message/orchard.hpp"

class FruitProxy : public BaseProxy {
public:
    FruitProxy();
    void reqFruitinfo(std::int32_t place, std::int32_t page) { send(FruitInfoAsk{place, page}); }
    void reqFluitCompose(std::int32_t hole, std::int32_t place) { request(GrowFruitAsk{hole, place}); }
    void reqSellPro(std::int32_t index, std::int32_t count) { request(SellMaterialAsk{index, count}); }
};

namespace proxy {
FruitProxy& Fruit();
}
