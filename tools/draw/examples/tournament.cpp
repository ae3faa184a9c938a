#include "game/cache/player_cache.hpp"
#include "game/views/tournament/tournament_view.hpp"
#include "tools/draw/draw.hpp"

namespace {

Contestant somebody(std::int32_t index) {
    return {.index = index,
            .roleId = Id64(2, static_cast<std::uint32_t>(index)),
            .roleName = "黄昏加班费",
            .roleIcon = index * 100'000'000LL};
}

const Example examples[] = {
    {view::CONTEST_VIDEO, [] { return VideosOf{cache::Player().getRoleId()}; }},
    {view::CONTEST_COMPARE,
     [] {
         return TournamentPair{somebody(1), somebody(2)};
     }},
    {view::CONTEST_WIN_SET_SECOND, [] { return std::int32_t{2}; }},
};

}  // namespace
