/*
 * Asks the server for arcane data, then opens the info screen on one node.
 */
#include "game/screens/arcane.hpp"

#include "game/manager/net_mgr.hpp"
#include "message/arcane.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::ARCANE_INFO,
     [] {
         request(ArcaneAsk{2});
         return ArcaneNodeSeen{20201};
     }},
};

}  // namespace
