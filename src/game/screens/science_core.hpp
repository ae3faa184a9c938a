#pragma once
// What the screens of the star cores are opened with.
#include "message/item.hpp"

struct StarChosen {  // DEVOUR
    std::int32_t star{1};
};
struct CoreChosen {  // DEVOUR_CHOOSE: its next slot waits for a copy
    ItemId card{};
};
