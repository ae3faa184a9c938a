#pragma once
// What the screens about titles are opened with. HONORVIEWTIP takes the title itself.
#include "message/title.hpp"

struct TitlePlace {  // HONORVIEW: the place of the line-up whose card is to wear one
    std::int32_t pos{1};
};
struct TitleWon {  // HONORVIEW: just now, so the screen points it out
    Title title;
};
