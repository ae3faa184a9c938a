#pragma once
// What the screens of the arena are opened with.
#include <functional>

#include "game/base/view_name.hpp"
#include "message/team_side.hpp"

VIEW_NAME(ALTHLETICS_SHOP, "athletics.AthleticsShop")
VIEW_NAME(ATHLETICS, "athletics.AthleticsView")
VIEW_NAME(ATHLETICS_ALERT, "athletics.AthleticsAlert")
VIEW_NAME(ATHLETICS_COMPARE, "athletics.AthleticsCompareView")
VIEW_NAME(ATHLETICS_WIPE, "athletics.AthleticsWipeView")

struct Compared {  // ATHLETICS_COMPARE
    TeamSide left, right;
    bool acrossServers{};
    std::function<void()> then{};  // when the player closes it; without it, what lies below is seen again
    bool ofArena{};                // the right one stands on the ladder
};
