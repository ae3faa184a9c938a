/*
 * Opens the championship with invented finalists, and its list of videos with two fights that
 * arrive as a late answer.
 */
#include "game/screens/championship.hpp"
#include "game/base/client.hpp"
#include "game/views/championship/bracket.hpp"
#include "tools/draw/draw.hpp"

namespace {

Finalist somebody(std::int32_t seat, const char* town, const char* name) {
    // The LL makes the product 64 bits wide; in 32 bits it would overflow from seat 22 on.
    return {.index = seat, .namePre = town, .roleName = name, .roleIcon = seat * 100'000'000LL, .win = 16};
}

const Example examples[] = {
    {view::CROSS_2_MIAN, [] { return std::any(); }, Example::seasoned},  // from level 40 on
    {view::CROSS_2_GUESS,
     [] {
         return FinalistPair{somebody(1, "盐镇", "守灯人老穆"), somebody(2, "听潮阁", "睡不着的磨坊主")};
     }},
    {view::CROSS_VIDEO_TRUE,
     [] {
         const MatchVideosReply fought{
             {{.preRoleNameA = "盐镇.守灯人老穆", .preRoleNameB = "听潮阁.睡不着的磨坊主", .aWin = 161},
              {.preRoleNameA = "盐镇.守灯人老穆", .preRoleNameB = "听潮阁.睡不着的磨坊主", .aWin = 160}}};
         // Captured by copy, as the function that made the fights has returned by then.
         soon([fought] { announce(fought); });
         return MatchVideosAsk{1, 2};
     }},
};

}  // namespace
