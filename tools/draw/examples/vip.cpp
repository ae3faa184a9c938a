/*
 * Opens the VIP notice at level 12 and the first-recharge gifts with a single entry in signMap.
 */
#include "game/screens/vip.hpp"
#include "game/screens/main.hpp"
#include "message/recharge.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::VIP_TIPS, [] { return VipReached{12}; }},
    {view::FIRST_CHARGE,
     [] {
         return FirstGiftsReply{.signMap = {{1, 1}}, .czZs = 320};
     }},
};

}  // namespace
