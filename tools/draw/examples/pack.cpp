/*
 * Opens the pack's windows on fixed item ids and places; the entries themselves take nothing from
 * the player's pack, so it may be empty when they run.
 */
#include "game/screens/pack.hpp"
#include "game/common/got_items.hpp"
#include "tools/draw/draw.hpp"

namespace {

constexpr ItemId bread = 221011001, choiceBox = 221023005;

const Example examples[] = {
    {view::PRO_TIPS, [] { return ItemTips{.mId = bread}; }},
    {view::GET_REWARD_VIEW, [] { return ChoiceBox{.mId = choiceBox, .index = 1, .amount = 2}; }},
    {view::PACK_MAP, [] { return AtlasPage{2}; }},
    {view::CAHNGENAME, [] { return ItemInUse{.mId = 221015011, .index = 1}; }},
    {view::PACKGETITEM,
     [] {
         return GotItems{.items = {{bread, 12}, {221015001, 3}, {231005003, 1}}};
     }},
};

}  // namespace
