#pragma once
// What the screens about fruit trees are opened with.
#include "game/base/view_name.hpp"
#include "message/item.hpp"

VIEW_NAME(FRUIT_COMPOSE, "fruitcompose.FruitComposeView")
VIEW_NAME(FRUIT_COMPOSE_PAGE, "fruitcompose.FruitPageView")
VIEW_NAME(FRUIT_COMPOSE_SELL, "fruitcompose.FruitSellView")

struct Orchard {  // FRUIT_COMPOSE_PAGE: the trees of this place in the line-up
    std::int32_t place{1};
};
enum class FruitState { locked, open, grown };
struct FruitHole {      // FRUIT_COMPOSE
    std::int32_t id{};  // see `fruitKey`, without its place
    std::int32_t place{};
    FruitState state{};
};
struct MaterialForSale {  // FRUIT_COMPOSE_SELL
    PackItem item;
};
