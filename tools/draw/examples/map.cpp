/*
 * Prepares the world map cache and then opens most of the map's windows on it. knowMap writes the
 * base state; the functions and lambdas that need more call it first and add a boss, notices or
 * tasks on top. known wraps the common case, in which a window needs that state and one value or
 * none. The cache is shared, so what an entry writes stays there for whatever reads it next.
 */
#include "game/screens/map.hpp"
#include "game/cache/map_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "message/title.hpp"
#include "tools/draw/draw.hpp"

namespace {

// The sample data keeps coming back to these two tiles, so moving one moves the base or the mine
// and held with it. The literal 60, 41 in the task rows further down is home again and does not
// follow.
constexpr Tile home{60, 41}, field{64, 38};

// As the map is after a visit: two places are worked at, and the machine is out.
void knowMap() {
    const WorldGrid& grid = worldGrid();
    // The two tasks carry times 1800 and 5000 before the server's clock, so their age is the same
    // whenever the picture is drawn.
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
                                              .tarGridId = grid.idOf({52, 50}),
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
    // data is copied into the closure and handed out as a copy, so an entry can run more than
    // once. knowMap waits until then, because the table is built during static initialisation, too
    // early to ask for a player or a grid.
    return [data] {
        knowMap();
        return data;
    };
}

// Must stand above the table, since known(GridReply{held}) copies it while the table is being
// initialised.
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

void meetBoss() {
    knowMap();
    const FieldBossReply boss{
        .gridId = worldGrid().idOf({52, 200}), .bossModel = 2, .bossLev = 2, .maxHp = 31'000'000, .curHp = 12'400'000};
    // The cache gets the boss before the announcement, so a listener that reads the cache finds
    // the same values as in the reply: 12.4 of 31 million, or 40 percent.
    cache::BigWorld().setBossValue(boss);
    announce(boss);
}
std::any readNews() {
    knowMap();
    // Two of the lines carry 52 and 200, the boss's tile in meetBoss; keep them in step if it
    // moves.
    cache::BigWorld().setNotice({{"60102#4#8589934918#不吃辣的钟匠#9#14#84#38#10101", "60103#3#0#9#11#88#36#10402",
                                  "60104#0#0#91#46#11#31#10102", "60105#6#8589934930#84#38#9#14#10101",
                                  "60109#7#0#10#25#52#200#收落叶税的柯木#184000", "60202#0#0#9#2#83#32#60#41"},
                                 {"60204#0#0", "60201#0#0#话很少的信差#9#14#守渡口的渔夫#84#38#10101",
                                  "60203#0#0#52#200#收落叶税的柯木#夜灯教团#提灯人"}});
    return NoticesPage{};
}

const Example examples[] = {
    {view::DWORLD_MAIN, [] { return std::any(); }, Example::seasoned},
    {view::DWORLD_MB_SOURE, known(GridReply{held})},
    {view::DWORLD_MB_MSG, known(PointReply{held})},
    {view::DWORLD_SELF_TOWAR,
     [] {
         knowMap();
         return std::any(MapTarget(held));
     }},
    {view::DWORLD_BOSS_TASK,
     [] {
         knowMap();
         cache::BigWorld().updateTaskData({{}, {{1, 1, 1, 60, 41, 0}, {2, 4, 4, 118, 252, 1}, {3, 7, 7, 240, 246, 0}}});
         return std::any();
     }},
    {view::DWORLD_BOSS, [] { return meetBoss(), std::any(); }},
    {view::DWORLDREWARD, [] { return meetBoss(), std::any(); }},
    {view::DWORLD_NOTICE_MSG, readNews},
    {view::DWORLD_TASK, known()},
    {view::DWORLD_SELF, known()},
    {view::DWORLD_AIR_MSG, known()},
    {view::DWORLD_ROLE_MSG, known(HeadListReply{{{0, 1}, {21, 2}, {22, 1}}})},
};

}  // namespace
