/*
 * Supplies small hand-made values for drawing a helper request, an opened fruit hole and the sale
 * of 42 pieces of a material; the entries themselves read nothing from the pack.
 */
#include "game/cache/pack_cache.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/orchard.hpp"
#include "game/screens/partners.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::CRADFRIEND_LIAS, [] { return HelperWanted{}; }},
    {view::FRUIT_COMPOSE,
     [] {
         return FruitHole{100010801, 1, FruitState::open};
     }},
    {view::FRUIT_COMPOSE_SELL, [] { return MaterialForSale{{.index = 700001, .mId = 710103002, .amount = 42}}; }},
};

}  // namespace
