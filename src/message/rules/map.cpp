/*
 * Converts between grid ids, tiles and points on the map, and works out from table rows how long
 * flights and collecting take and what share of power or goods somebody gets. Grid ids become
 * tiles first and then points, on which distances are measured. Times go through `secondsFor`,
 * which expects speeds in ten-thousandths. Grid, tables and rules are kept by the engine's files
 * and handed out by reference.
 */
#include "message/rules/map.hpp"

#include <cmath>

#include "message/rules/constants.hpp"
#include "message/steps.hpp"
#include "platform/engine.hpp"

namespace {

constexpr double fine = 10'000;  // speeds and what was flown are written in such parts

struct Land {
    WorldGrid grid = fromValue<WorldGrid>(engine().files().readJson("conf/bigworldmap.json").value_or(Value()));
};

struct Rules {
    // These are keys of rows in the table. `flights` and `moving` count on from `flightTime`, to 8
    // and 9, so a name put between them would shift the keys.
    enum Setting : std::int32_t { dispatch = 4, flightTime = 7, flights, moving, seized = 11, forces = 13 };
    MapRules rules;

    Rules() {
        const auto value = [](Setting id) -> const Value& { return setting("big_world_conf", id); };
        const auto costs = [&](Setting id) {
            std::vector<Cost> all;
            for (const Value& one : value(id).list()) all.push_back(fromValue<Cost>(one));
            return all;
        };
        rules = {.dispatch = costs(dispatch),
                 .moving = costs(moving),
                 .flightTime = value(flightTime).integer(),
                 .flights = static_cast<std::int32_t>(value(flights).integer()),
                 .seized = static_cast<std::int32_t>(value(seized).integer())};
        // Has to follow the assignment above, which replaces the whole struct and would empty
        // `forces` again.
        for (const Value& percent : value(forces).list())
            rules.forces.push_back(static_cast<std::int32_t>(percent.integer()));
    }
};

template <class Row>
const Row& rowOr(const Table<Row>& rows, std::int32_t key, std::int32_t otherwise) {
    // Static, so that the returned reference stays valid when neither key has a row.
    static const Row none{};
    const Row* row = rows.find(key);
    if (!row) row = rows.find(otherwise);
    return row ? *row : none;
}

std::int32_t valueAt(const WorldGrid& grid, std::size_t layer, Tile tile) {
    // In a field 10 wide, tile (3, 2) has id 24 and index 23. A tile beyond the field has id 0,
    // which wraps to a huge index; the checks below turn it away before anything is read.
    const auto at = static_cast<std::size_t>(grid.idOf(tile) - 1);
    const bool isKnown = grid.holds(tile) && layer < grid.layers.size() && at < grid.layers[layer].data.size();
    return isKnown ? grid.layers[layer].data[at] : 0;
}

// What is left over counts as one more.
std::int64_t percentOf(std::int64_t whole, std::int64_t percent) {
    // Hundreds and remainder are multiplied apart, which keeps the products small for large
    // amounts. 33 percent of 250: 2 * 33 = 66, and (50 * 33 + 99) / 100 = 17, together 83 for
    // 82.5.
    return whole / 100 * percent + (whole % 100 * percent + 99) / 100;
}

}  // namespace

// --- the field ---

const WorldGrid& worldGrid() { return engine().files().kept<Land>().grid; }
const MapTables& mapTables() { return engine().files().kept<MapTables>(); }
const MapRules& mapRules() { return engine().files().kept<Rules>().rules; }

Tile WorldGrid::tileOf(std::int32_t gridId) const {
    // Also keeps an empty grid from dividing by a width of 0.
    if (gridId < 1 || gridId > width * height) return {};
    return {(gridId - 1) % width, (gridId - 1) / width};
}
std::int32_t WorldGrid::groundAt(Tile tile) const { return valueAt(*this, 0, tile); }
std::int32_t WorldGrid::regionAt(Tile tile) const { return valueAt(*this, 1, tile); }
bool WorldGrid::isOpen(Tile tile) const {
    const std::int32_t ground = groundAt(tile);
    return ground == open || ground == rich;
}

Size WorldGrid::size() const {
    return {static_cast<float>(width * tilewidth), static_cast<float>(height * tileheight)};
}
// Tiles are diamonds: a step in x goes right and up, a step in y left and up, each by half a tile.
// With 10 tiles of 100 by 50 in width, (0, 0) lies at (500, 25), (1, 0) at (550, 50) and (0, 1) at
// (450, 50).
Point WorldGrid::centreOf(Tile tile) const {
    const auto across = static_cast<float>(tilewidth) / 2, up = static_cast<float>(tileheight) / 2;
    return {size().width / 2 + static_cast<float>(tile.x - tile.y) * across,
            up + static_cast<float>(tile.x + tile.y) * up};
}
Tile WorldGrid::tileAt(Point place) const {
    if (tilewidth <= 0 || tileheight <= 0) return {};
    const Point from = place - centreOf({});
    // Inverse of `centreOf`. At the centre of (x, y) the sum of both is x - 0.5 and the difference
    // -y - 0.5, so rounding up gives x and -y, with the centre halfway between two steps.
    const float across = from.x / static_cast<float>(tilewidth) - 0.5F, up = from.y / static_cast<float>(tileheight);
    return {static_cast<std::int32_t>(std::ceil(across + up)), -static_cast<std::int32_t>(std::ceil(across - up))};
}

// An id that the grid lacks counts as the first tile.
float wayBetween(std::int32_t oneGrid, std::int32_t otherGrid) {
    const WorldGrid& grid = worldGrid();
    return distance(grid.centreOf(grid.tileOf(oneGrid)), grid.centreOf(grid.tileOf(otherGrid)));
}

// --- tables ---

std::string pointName(std::int32_t key) {
    const MapPointRow* row = mapTables().points.find(key);
    return row ? row->name : "";
}
std::int64_t pointPower(std::int32_t key) {
    const MapPointRow* row = mapTables().points.find(key);
    return row ? row->power : 0;
}
const MachineRow& machineOf(std::int32_t planId) { return rowOr(mapTables().machines, planId, MachineRow::first); }
const FieldBossRow& fieldBossOf(std::int32_t key) { return rowOr(mapTables().bosses, key, fieldBossKey(1, 1)); }

// --- time and strength ---

std::int64_t secondsFor(double way, std::int64_t speed) {
    constexpr double forEver = 1e12;
    // 500 points at a speed of 20,000, which is 2 points a second, take 250 seconds. The cap comes
    // before the cast, because a double too large for the integer would be undefined behaviour.
    return speed > 0 && way > 0 ? static_cast<std::int64_t>(std::min(forEver, way * fine / static_cast<double>(speed)))
                                : 0;
}
std::int64_t flightTime(const MapFlight& flight) {
    return secondsFor(static_cast<double>(flight.sumDistance), flight.speed);
}
std::int64_t secondsLeft(const MapFlight& flight) {
    // `sumDistance` is in points, `moveDistance` in ten-thousandths: of 500 points, 1,000,000
    // flown leave 400. A speed of 0 gives 0 here too, so arrival is told by `hasArrived`, which
    // compares distances.
    return secondsFor(static_cast<double>(flight.sumDistance) - static_cast<double>(flight.moveDistance) / fine,
                      flight.speed);
}
bool hasArrived(const MapFlight& flight) {
    return static_cast<double>(flight.moveDistance) / fine >= static_cast<double>(flight.sumDistance);
}
Point placeOf(const MapFlight& flight) {
    const WorldGrid& grid = worldGrid();
    const Point from = grid.centreOf(grid.tileOf(flight.srcGridId)), to = grid.centreOf(grid.tileOf(flight.tarGridId));
    const double angle = std::atan2(to.y - from.y, to.x - from.x);
    // Held between start and target, even if more was flown than the way is long.
    const double flown = std::clamp<double>(static_cast<double>(flight.moveDistance) / fine, 0, distance(from, to));
    return from + Point{static_cast<float>(std::ceil(flown * std::cos(angle))),
                        static_cast<float>(std::ceil(flown * std::sin(angle)))};
}
std::int32_t flightLook(const MachineRow& machine, bool goesUp) {
    // Two animations for each look: 1 has 0 down and 1 up, 2 has 2 down and 3 up. A look of 0
    // would go negative and falls back to 0.
    return std::max(0, 2 * machine.src - (goesUp ? 1 : 2));
}

std::int64_t collectTime(const MapTask& task) {
    return secondsFor(static_cast<double>(task.collectSumNum) - static_cast<double>(task.collectNum),
                      task.collectSpeed);
}
std::int64_t secondsLeft(const MapTask& task, std::int64_t now) {
    const std::int64_t all = collectTime(task);
    // A last collection later than `now` counts as `now`, so it can't add time. Of 600 seconds,
    // 400 are left 200 seconds after it. `now` must not be negative, or the inner bounds would be
    // reversed.
    return std::clamp<std::int64_t>(all - (now - std::clamp<std::int64_t>(task.lastColletTime, 0, now)), 0, all);
}
std::int64_t inHalfAnHour(std::int64_t collectSpeed) {
    constexpr std::int64_t seconds = 1800, parts = 10'000;
    // Split like `percentOf` against overflow, but rounded down: 12,345 gives 1800 + 422 = 2222.
    return collectSpeed / parts * seconds + collectSpeed % parts * seconds / parts;
}
std::int64_t seizedFrom(std::int64_t collected) { return percentOf(collected, mapRules().seized); }

std::int32_t forcePercent(std::int64_t count) {
    // Clamped before the cast, since a larger count might not fit into 32 bits.
    return stepAt(mapRules().forces, static_cast<std::int32_t>(std::clamp<std::int64_t>(count, 1, 1000)));
}
std::int64_t forcePower(std::int64_t power, std::int64_t count) { return percentOf(power, forcePercent(count)); }
