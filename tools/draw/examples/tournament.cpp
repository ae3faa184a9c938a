/*
 * Opens the tournament views, two of which learn part of their content from replies. For those the
 * lambda hands the reply to soon and returns the opening data first, so the screen can be there
 * when the announcement comes.
 */
#include "game/screens/tournament.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/tournament_cache.hpp"
#include "game/views/tournament/tournament_view.hpp"
#include "tools/draw/draw.hpp"

namespace {

Contestant somebody(std::int32_t index, const char* name) {
    // Id and icon both follow from the index: 2 gives Id64(2, 2) and icon 200000000. The LL makes
    // the product 64 bits wide, as 32 would overflow from index 22 on.
    return {.index = index,
            .roleId = Id64(2, static_cast<std::uint32_t>(index)),
            .roleName = name,
            .roleIcon = index * 100'000'000LL};
}

const Example examples[] = {
    {view::CONTEST_GROUP,
     [] {
         soon([] {
             // The rows fall from 986000 to 530000 and the player is the third, which selfRank has
             // to match.
             const TournamentGroupReply group{
                 .maxPage = 1,
                 .selfRank = 3,
                 .vqntArrays = {{{2, 1}, "睡不着的说书人", 986'000},
                                {{2, 2}, "跑调的磨坊主", 870'000},
                                {cache::Player().getRoleId(), cache::Player().getName(), 803'000},
                                {{2, 4}, "捡漏的守夜人", 570'000},
                                {{2, 5}, "守渡口的渔夫", 530'000}}};
             // Kept before it is announced, so a listener that reads the cache finds this group.
             cache::Contest().keepGroup(group, 1);
             announce(group);
         });
         return std::any();
     }},
    {view::CONTEST_VIDEO, [] { return VideosOf{cache::Player().getRoleId()}; }},
    {view::CONTEST_COMPARE,
     [] {
         soon([] {
             announce(TournamentOddsReply{
                 .aPl = 16, .bPl = 24, .aMoney = 633'000, .bMoney = 341'000, .awards = {{1, 3000}, {2, 10'000}}});
         });
         return TournamentPair{somebody(1, "黄昏加班费"), somebody(2, "退了休的钟匠")};
     }},
    {view::CONTEST_WIN_SET_SECOND, [] { return std::int32_t{2}; }},
};

}  // namespace
