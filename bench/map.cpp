// How long the frames take while a finger drags the world map, with the software renderer: thirty-four named things in
// sight, and a hundred machines in the air.
#include <algorithm>
#include <cstdio>

#include "clock.hpp"
#include "game/cache/map_cache.hpp"
#include "game/screens/map.hpp"
#include "platform/window.hpp"
#include "tools/draw/example.hpp"
#include "tools/draw/visit.hpp"

namespace {

// Builds the reply that a server would send for this part of the map: six rows of six things, less
// two, and the machines on their ways.
MapWindowReply crowdAround(Tile middle) {
    constexpr std::int32_t across = 6, up = 6, machines = 100;
    const WorldGrid& grid = worldGrid();
    MapWindowReply crowd;
    for (std::int32_t i = 0; i < across * up - 2; ++i) {
        // x runs from -3 to 2 and y from -9 to 6 in steps of three.
        const std::int32_t x = i % across - across / 2, y = 3 * (i / across) - 9;
        // The two coordinates together change by y alone, while x moves along the diagonal. For i
        // = 8, x is -1 and y is -6, so the tile lies 4 before the middle in x and 2 before it in
        // y.
        const Tile tile{middle.x + x + y / 2, middle.y - x + (y - y / 2)};
        crowd.maps.push_back({.gridId = grid.idOf(tile),
                              .gridModelId = i % 3 ? 1 + i % 2 : MapModelRow::base,
                              .crossRoleId = Id64(9, static_cast<std::uint32_t>(i + 1)),
                              .showName = text("过路的弓手", i),
                              .guildName = "夜灯教团",
                              .imgId = 100'000'021 + i % 12,
                              .resLev = 3,
                              .leftNum = 1});
    }
    for (std::int32_t i = 0; i < machines; ++i) {
        // The hundred starts are all different, ten by ten tiles. Machine 37 flies from -1, -2 to
        // 6, -5, counted from the middle.
        const Tile from{middle.x - 8 + i % 10, middle.y + i / 10 - 5}, to{middle.x + 9 - i / 10, middle.y - 6 + i % 12};
        const std::int32_t start = grid.idOf(from), end = grid.idOf(to);
        // Five different distances already covered, from 0 to 4,000,000, so that the machines are
        // not all at the start of their ways.
        crowd.viewEvents.push_back({.eventId = Id64(8, static_cast<std::uint32_t>(i + 1)),
                                    .srcGridId = start,
                                    .tarGridId = end,
                                    .planId = 101'000 + i % 10,
                                    .sumDistance = static_cast<std::int64_t>(wayBetween(start, end)) + 1,
                                    .moveDistance = 10'000 * (i % 5) * 100,
                                    .speed = 50'000,
                                    .roleName = text("弓手", i)});
    }
    return crowd;
}

// Sorts in place. Twelve turns of ninety frames are 1,080 times, so entries 540 and 1,026 are
// printed, and the last.
void tell(const char* what, std::vector<double>& times) {
    std::ranges::sort(times);
    std::printf("%-6s median %6.2f ms, 95 of a hundred under %6.2f ms, slowest %6.2f ms\n", what,
                times[times.size() / 2], times[times.size() * 95 / 100], times.back());
}

}  // namespace

int main() {
    Visit visit(true);
    openExample(view::DWORLD_MAIN);
    visit.play(2);
    Offscreen canvas(engine().screen(), Renderer::Use::frames);
    std::vector<double> steps, draws, frames;
    for (int turn = 0; turn < 12; ++turn) {
        // The middle moves on by five tiles both ways in each turn, up to 205, 115, so that every
        // turn has another part of the map to show.
        const MapWindowReply crowd = crowdAround({150 + 5 * turn, 60 + 5 * turn});
        announce(MapPlaceWanted{{150 + 5 * turn, 60 + 5 * turn}});
        visit.play(0.2);
        // The cache is filled before the reply is announced, so that whoever listens finds the new
        // window there.
        cache::BigWorld().setWindow(crowd);
        announce(crowd);
        // Drawn without the clock: what a new crowd costs at first sight is no part of dragging.
        for (int i = 0; i < 3; ++i) canvas.draw(*engine().scene());
        Point finger{320, 480};
        engine().touch(TouchPhase::began, finger);
        for (int frame = 0; frame < 90; ++frame) {
            // Up for 45 frames and down for 45, and 3 sideways all the while. The finger ends 270
            // to one side, at 590 or 50, at its first height, and never leaves the screen.
            finger = finger + Point{turn % 2 ? -3.0F : 3.0F, frame < 45 ? 5.0F : -5.0F};
            engine().touch(TouchPhase::moved, finger);
            steps.push_back(milliseconds([] { engine().step(); }));
            draws.push_back(milliseconds([&] { canvas.draw(*engine().scene()); }));
            frames.push_back(steps.back() + draws.back());
        }
        // Lifted and stepped once before the next turn, which begins a touch of its own.
        engine().touch(TouchPhase::ended, finger);
        engine().step();
    }
    tell("step", steps);
    tell("draw", draws);
    tell("frame", frames);
}
