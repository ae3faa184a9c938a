#pragma once
// What the screens of the star cores are opened with.
#include "game/base/view_name.hpp"
#include "message/item.hpp"

VIEW_NAME(DEVOUR, "sciencecore.DevourView")
VIEW_NAME(DEVOURREWARD, "sciencecore.DevourRewardView")
VIEW_NAME(DEVOUR_CHOOSE, "sciencecore.DevourViewChoos")
VIEW_NAME(SCIENCECORE, "sciencecore.ScienceCoreView")

struct StarChosen {  // DEVOUR
    std::int32_t star{1};
};
struct CoreChosen {  // DEVOUR_CHOOSE: its next slot waits for a copy
    ItemId card{};
};
