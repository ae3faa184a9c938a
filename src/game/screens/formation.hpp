#pragma once
// What the screens of the line-up are opened with. HONORVIEWTIP takes the title itself.
#include "message/item.hpp"
#include "message/title.hpp"

struct LineUpSlot {  // FORMATION
    int slot{1};
    bool levelling{};  // with the page where its card rises in level
};

struct TitlePlace {  // HONORVIEW: the place of the line-up whose card is to wear one
    std::int32_t pos{1};
};
struct TitleWon {  // HONORVIEW: just now, so the screen points it out
    Title title;
};

struct PowerChange {  // POWER_CHANGE
    std::int64_t before{}, after{};
};
struct MasterReached {    // FORMATIONTIP
    std::int32_t type{};  // of the item properties from FIRST_MASTER to LAST_MASTER
    std::int64_t lv{};
    ItemId mId{};
};
