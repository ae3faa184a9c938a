#pragma once
// What the dialogs of the tavern are opened with.
#include "message/tavern.hpp"

struct GoodsWanted {  // BUY_ITEM_TIPS_VIEW
    const LuckyShopRow* goods{};
    std::int32_t bought{};  // today
};
struct GuestList {  // LUCKYLISTDRAW
    GuestChanceRow::Pool pool{GuestChanceRow::byTicket};
};
