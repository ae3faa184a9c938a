#pragma once
// What the dialogs of the tavern are opened with.
#include "game/base/view_name.hpp"
#include "message/tavern.hpp"

VIEW_NAME(BUY_ITEM_TIPS_VIEW, "luckydraw.LuckBuyTipsView")
VIEW_NAME(LUCKYDRAW, "luckydraw.LuckyView")
VIEW_NAME(LUCKYLISTDRAW, "luckydraw.LuckyListView")

struct GoodsWanted {  // BUY_ITEM_TIPS_VIEW
    const LuckyShopRow* goods{};
    std::int32_t bought{};  // today
};
struct GuestList {  // LUCKYLISTDRAW
    GuestChanceRow::Pool pool{GuestChanceRow::byTicket};
};
