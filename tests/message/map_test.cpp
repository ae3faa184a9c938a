// The field of tiles, and what is reckoned from it on both sides.
#include "message/rules/map.hpp"

#include <gmock/gmock.h>

#include "platform/engine.hpp"

namespace {

struct Map : ::testing::Test {
    // Must stand before grid: members are set up in this order, and worldGrid() is called with the
    // engine already there.
    Engine engine;
    const WorldGrid& grid{worldGrid()};
};

TEST_F(Map, TilesHaveIdsAndPlaces) {
    EXPECT_EQ(grid.tileOf(1), (Tile{0, 0}));
    EXPECT_EQ(grid.tileOf(grid.width * grid.height), (Tile{grid.width - 1, grid.height - 1}));
    // Ids start at 1 and run row by row, so width + 1 is the first tile of the second row.
    EXPECT_EQ(grid.tileOf(grid.width + 1), (Tile{0, 1}));
    for (const std::int32_t id : {0, -5, grid.width * grid.height + 1}) EXPECT_EQ(grid.tileOf(id), Tile{}) << id;
    // The reckoning must also hold outside the map, as for x = -3.
    for (const Tile tile : {Tile{0, 0}, Tile{7, 250}, Tile{299, 0}, Tile{-3, 12}, Tile{150, 301}}) {
        const Point centre = grid.centreOf(tile);
        EXPECT_EQ(grid.tileAt(centre), tile);
        // Half a tile's width plus 4 passes the corner. The tiles are diamonds, so going right
        // means x + 1 and y - 1.
        const float across = static_cast<float>(grid.tilewidth) / 2 + 4;
        EXPECT_EQ(grid.tileAt(centre + Point{across, 0}), (Tile{tile.x + 1, tile.y - 1}));
        EXPECT_EQ(grid.tileAt(centre - Point{across, 0}), (Tile{tile.x - 1, tile.y + 1}));
    }
    EXPECT_EQ(grid.groundAt({-1, 5}), 0) << "beyond the map";
}

TEST_F(Map, FlightsAndTasksTakeTheirTime) {
    MapFlight flight{.srcGridId = grid.idOf({10, 10}),
                     .tarGridId = grid.idOf({15, 5}),
                     .sumDistance = 1000,
                     .moveDistance = 4'000'000,
                     .speed = 20'000};
    // Speed and moveDistance count ten-thousandths. 20'000 is 2 a second, so 1000 takes 500
    // seconds. 4'000'000 is 400, which leaves 600, or 300 seconds.
    EXPECT_EQ(flightTime(flight), 500);
    EXPECT_EQ(secondsLeft(flight), 300);
    EXPECT_EQ(placeOf(flight), grid.centreOf({10, 10}) + (Point{400, 0}));
    EXPECT_FALSE(hasArrived(flight));
    flight.moveDistance = 10'000'000;
    EXPECT_TRUE(hasArrived(flight));
    EXPECT_EQ(secondsLeft(flight), 0);
    // A speed of 0 must not become a division by zero.
    flight.speed = 0;
    EXPECT_EQ(flightTime(flight), 0) << "whatever the server says";

    const MapTask task{.collectSumNum = 1000, .collectNum = 400, .collectSpeed = 10'000, .lastColletTime = 5000};
    // 1000 - 400 = 600 are left at 1 a second. 100 seconds after 5000 it is 500, and long after it
    // stays at 0.
    EXPECT_EQ(collectTime(task), 600);
    EXPECT_EQ(secondsLeft(task, 5100), 500);
    EXPECT_EQ(secondsLeft(task, 9000), 0);
    EXPECT_EQ(inHalfAnHour(10'000), 1800);
    // 1800 * 5 / 10'000 is 0.9, rounded down. The seized share is rounded up instead: 2.1 becomes
    // 3.
    EXPECT_EQ(inHalfAnHour(5), 0);
    EXPECT_EQ(seizedFrom(7), 3) << "30 percent, and what is left over";
}

TEST_F(Map, EachForceIsSmallerThanTheOneBefore) {
    const std::vector<std::int32_t>& forces = mapRules().forces;
    for (std::size_t count = 1; count <= forces.size(); ++count)
        EXPECT_EQ(forcePercent(static_cast<std::int64_t>(count)), forces[count - 1]);
    // Counts outside the list take its nearest end.
    EXPECT_EQ(forcePercent(0), forces.front());
    EXPECT_EQ(forcePercent(40), forces.back());
    EXPECT_EQ(forcePower(1001, 2), (1001 * forces[1] + 99) / 100);
}

// Whoever lacks a row gets the first one.
TEST_F(Map, WhatTheTablesDontKnowHasAStandIn) {
    EXPECT_EQ(machineOf(999'999).id, MachineRow::first);
    EXPECT_EQ(fieldBossOf(7).id, fieldBossKey(1, 1));
    EXPECT_EQ(pointName(7), "");
    EXPECT_EQ(pointPower(7), 0);
}

}  // namespace
