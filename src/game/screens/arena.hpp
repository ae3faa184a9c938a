#pragma once
// What the screens of the arena are opened with.
#include <functional>

#include "message/team_side.hpp"

struct Compared {  // ATHLETICS_COMPARE
    TeamSide left, right;
    bool acrossServers{};
    std::function<void()> then{};  // when the player closes it; without it, what lies below is seen again
    bool ofArena{};                // the right one stands on the ladder
};
