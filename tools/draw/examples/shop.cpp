/*
 * Opens the two buying dialogues with told as their callback, which passes the chosen count on as
 * a tip and sends no request.
 */
#include "game/screens/shop.hpp"

#include "game/common/tips.hpp"
#include "message/player.hpp"
#include "platform/text.hpp"
#include "tools/draw/draw.hpp"

namespace {

const auto told = [](std::int32_t count) { G_TipsOfstr(text(count)); };

const Example examples[] = {
    {view::PLURAL_BUY_TIPSVIEW,
     [] {
         // 900 would pay for 22 at a price of 40, so maxcount 20 is the tighter of the two limits.
         return AmountWanted{.mId = 221011001,
                             .amount = 3,
                             .price = 40,
                             .myprices = 900,
                             .maxcount = 20,
                             .figure_icon = "money:3?size=28",
                             .sure = told};
     }},
    {view::SHOP_BUY,
     [] {
         return GoodsChosen{
             .mId = 221011001, .prices = {{money::diamonds, 20}, {money::guildPoints, 5}}, .left = 12, .buy = told};
     }},
};

}  // namespace
