#pragma once
// What the screens about partners are opened with.
#include "message/item.hpp"

struct PartnerPage {  // CARD_FRIEND_TOP: 1 to grow closer, 2 to hand over
    int page{1};
    ItemId card{};  // 0: the first
};
