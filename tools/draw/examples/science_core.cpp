/*
 * Opens the two core views, one by star and one by item id.
 */
#include "game/screens/science_core.hpp"
#include "game/manager/net_mgr.hpp"
#include "message/science_core.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::DEVOUR,
     [] {
         // The cores come with the server's reply; the value returned below names just the star.
         request(CoresAsk{});
         return StarChosen{2};
     }},
    {view::DEVOUR_CHOOSE, [] { return CoreChosen{231004001}; }},
};

}  // namespace
