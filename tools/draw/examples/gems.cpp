/*
 * Opens the gem screens on fixed places and gems, and the choice of gems with those the player
 * owns.
 */
#include "game/screens/gems.hpp"

#include "game/cache/gems_cache.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/gear.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::STONE_SYSTEM,
     [] {
         return WornPlace{2, 2};
     },
     Example::seasoned},
    {view::STONE_UPGRADE,
     [] {
         return GemPlace{1, 2, 3};
     },
     Example::seasoned},
    {view::STONE_SELECT,
     [] {
         return GemWanted{cache::stoneSystem().getStones(4000), {}};
     }},
    {view::STONE_MOSAIC,
     [] {
         constexpr MasterPage page{1, MasterPage::gems};
         // Opens the gear master's screen first, on the same page, so that it is already there
         // when this one is shown.
         mgr::ViewMgr().showView(view::EQUITMENT, page);
         return page;
     }},
    {view::STONE_BUYINFO,
     [] {
         return GemPurchase{910103002, 5};
     }},
};

}  // namespace
