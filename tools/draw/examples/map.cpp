#include "game/cache/map_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/screens/map.hpp"
#include "message/title.hpp"
#include "tools/draw/draw.hpp"

namespace {

constexpr Tile home{60, 41}, field{64, 38};

// As the map is after a visit: two places are worked at, and the machine is out.
void knowMap() {
    const WorldGrid& grid = worldGrid();
    const std::int64_t now = cache::Player().getSeverTime();
    cache::BigWorld().setData({.maps = {{.gridId = grid.idOf(home),
                                         .gridModelId = MapModelRow::base,
                                         .crossRoleId = cache::Player().getRoleId(),
                                         .showName = "提灯人",
                                         .imgId = 100'000'021,
                                         .leftNum = 1}},
                               .mineGridId = grid.idOf(home),
                               .mineTasks = {{grid.idOf(field), 1, 2, 45000, 3000, 57692, now - 1800},
                                             {grid.idOf({61, 30}), 4, 1, 4, 0, 6, now - 5000}},
                               .viewEvent = {{.eventId = cache::Player().getRoleId(),
                                              .srcGridId = grid.idOf(home),
                                              .tarGridId = grid.idOf({70, 44}),
                                              .planId = 101'003,
                                              .sumDistance = 1200,
                                              .moveDistance = 3'000'000,
                                              .speed = 140'000,
                                              .roleName = "提灯人"}},
                               .planId = 101'003,
                               .planCount = 7,
                               .leftRecTime = 340,
                               .imgId = 100'000'021});
}
std::function<std::any()> known(std::any data = {}) {
    return [data] {
        knowMap();
        return data;
    };
}

const MapPoint held{.x = field.x,
                    .y = field.y,
                    .modelId = 6,
                    .resLev = 3,
                    .leftNum = 9,
                    .collectSpeed = 12,
                    .collectedNum = 3,
                    .robName = "不吃辣的钟匠",
                    .robGuild = "夜灯教团",
                    .power = 420'000,
                    .weekCoef = 80};

const Example examples[] = {
    {view::DWORLD_MAIN, [] { return std::any(); }, Example::seasoned},
    {view::DWORLD_MB_SOURE, known(GridReply{held})},
    {view::DWORLD_MB_MSG, known(PointReply{held})},
    {view::DWORLD_SELF_TOWAR,
     [] {
         knowMap();
         return std::any(MapTarget(held));
     }},
    {view::DWORLD_TASK, known()},
    {view::DWORLD_SELF, known()},
    {view::DWORLD_AIR_MSG, known()},
    {view::DWORLD_ROLE_MSG, known(HeadListReply{{{0, 1}, {21, 2}, {22, 1}}})},
};

}  // namespace
