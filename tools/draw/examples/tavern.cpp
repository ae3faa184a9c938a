/*
 * Opens the tavern's buying tip with 3 of the configured item at index 2, and its guest list by
 * diamonds.
 */
#include "game/screens/tavern.hpp"
#include "game/conf/tavern_conf.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::BUY_ITEM_TIPS_VIEW,
     [] {
         return GoodsWanted{conf::Lucky().getItemByIndex(2), 3};
     }},
    {view::LUCKYLISTDRAW, [] { return GuestList{GuestChanceRow::byDiamonds}; }},
};

}  // namespace
