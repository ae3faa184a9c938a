#pragma once
// The field of tiles that the world map is made of, what stands there, and how long everything takes. Places on the map
// are points from the lower left corner of a panel that has the field in it, its lowest tile in the middle of the edge.
#include "message/map.hpp"
#include "message/rules/costs.hpp"
#include "message/tables.hpp"
#include "platform/geometry.hpp"

struct Tile {
    std::int32_t x{}, y{};  // to the upper right, to the upper left
    FIELDS(Tile, x, y);
};

struct WorldGrid {
    enum Ground : std::int32_t { open = 1, blocked, rich, boss = 19, lair, sight = 100 };  // from there on: sights
    struct Layer {
        std::vector<std::int32_t> data;
        FIELDS(Layer, data);
    };
    std::int32_t width{}, height{}, tilewidth{}, tileheight{};
    std::vector<Layer> layers;  // the ground, the regions
    FIELDS(WorldGrid, width, height, tilewidth, tileheight, layers);

    bool holds(Tile tile) const { return tile.x >= 0 && tile.y >= 0 && tile.x < width && tile.y < height; }
    Tile nearest(Tile tile) const { return {std::clamp(tile.x, 0, width - 1), std::clamp(tile.y, 0, height - 1)}; }
    std::int32_t idOf(Tile tile) const { return holds(tile) ? tile.y * width + tile.x + 1 : 0; }  // beyond the map: 0
    Tile tileOf(std::int32_t gridId) const;  // of an id that there isn't: the first one
    std::int32_t groundAt(Tile tile) const;  // beyond the map: 0
    std::int32_t regionAt(Tile tile) const;  // likewise; see `MapRegionRow`
    bool isOpen(Tile tile) const;            // somebody can settle there, if nothing stands in his way

    Size size() const;
    Point centreOf(Tile tile) const;
    Tile tileAt(Point place) const;  // may lie beyond the map
};
const WorldGrid& worldGrid();
float wayBetween(std::int32_t oneGrid, std::int32_t otherGrid);  // in points

// --- tables ---

struct MapRegionRow {
    std::int32_t id{};
    std::string name;
    std::int32_t level{}, tier{};                    // of those who live there; of what is found there
    std::string ground, land;                        // from above; from where one stands
    std::string life;                                // what moves in its air: an effect
    std::vector<std::string> rocks, plants, sights;  // things that stand in the way, or don't, or are worth a look
    std::vector<Tile> camps;                         // where people settle
    struct Share {
        std::int32_t model{}, weight{};
        FIELDS(Share, model, weight);
    };
    std::vector<Share> finds;
    FIELDS(MapRegionRow, id, name, level, tier, ground, land, life, rocks, plants, sights, camps, finds);
};
struct MapModelRow {
    static constexpr std::int32_t base = 3;
    std::int32_t id{};
    std::string src;
    ItemId item{};  // that is collected there
    FIELDS(MapModelRow, id, src, item);
};
struct MapPointRow {  // by model and level
    std::int32_t id{};
    std::string name;
    std::int64_t power{};         // of its guards
    std::int64_t sum{}, speed{};  // all that there is; what is collected in a second, in ten-thousandths
    FIELDS(MapPointRow, id, name, power, sum, speed);
};
struct MachineRow {
    static constexpr std::int32_t family = 101, first = 1000 * family;
    std::int32_t id{};
    std::string name;
    std::int32_t src{};    // its looks; see `flightLook`
    std::int64_t speed{};  // ten-thousandths of a point in a second
    std::int32_t prcent{};
    std::vector<Cost> cost_res;  // of the next level
    FIELDS(MachineRow, id, name, src, speed, prcent, cost_res);
};
struct FieldBossRow {  // by model and level
    std::int32_t id{};
    std::string name;
    ItemId src{};                    // the card that it looks like
    std::vector<std::int32_t> icon;  // what it carries: 1 gold, 2 diamonds, 3 badges
    std::vector<ItemEntries> rank_awards;
    ItemEntries atk_awards, join_awards;
    FIELDS(FieldBossRow, id, name, src, icon, rank_awards, atk_awards, join_awards);
};
struct MapEventRow {
    std::int32_t id{};
    std::string title, content_str;  // a # in it stands for a value of the notice
    FIELDS(MapEventRow, id, title, content_str);
};

struct MapTables {
    Table<MapRegionRow> regions{"map_region"};
    Table<MapModelRow> models{"grid_conf"};
    Table<MapPointRow> points{"grid_res_conf"};
    Table<MachineRow> machines{"big_world_plan"};
    Table<FieldBossRow> bosses{"sub_boss"};
    Table<MapEventRow> events{"big_world_events"};
};
const MapTables& mapTables();

// 0, where no table has such a model or level.
constexpr bool isInTables(std::int32_t number) { return number >= 0 && number < 100; }
constexpr std::int32_t pointKey(std::int32_t model, std::int32_t level) {
    return isInTables(model) && isInTables(level) ? 10'000 + 100 * model + level : 0;
}
constexpr std::int32_t fieldBossKey(std::int32_t model, std::int32_t level) {
    return isInTables(model) && isInTables(level) ? 100'000 + 1000 * model + level : 0;
}
constexpr std::int32_t machineKey(std::int32_t family, std::int32_t level) {
    return family == MachineRow::family && isInTables(level) ? 1000 * family + level : 0;
}
std::string pointName(std::int32_t key);            // "": there is none
std::int64_t pointPower(std::int32_t key);          // 0: likewise
const MachineRow& machineOf(std::int32_t planId);   // the first one, where there is none
const FieldBossRow& fieldBossOf(std::int32_t key);  // likewise

struct MapRules {
    std::vector<Cost> dispatch, moving;  // one of them
    std::int64_t flightTime{};           // seconds until a flight comes back
    std::int32_t flights{};              // at most
    std::int32_t seized{};               // of what somebody has collected, in percent
    std::vector<std::int32_t> forces;    // what each of several has of the player's power, in percent
};
const MapRules& mapRules();

// --- time and strength ---

// 0, where nothing moves.
std::int64_t secondsFor(double way, std::int64_t speed);
std::int64_t flightTime(const MapFlight& flight);  // the whole of it
std::int64_t secondsLeft(const MapFlight& flight);
bool hasArrived(const MapFlight& flight);
Point placeOf(const MapFlight& flight);
// Which of the machine's animations shows it: coming down the screen, or going up.
std::int32_t flightLook(const MachineRow& machine, bool goesUp);

std::int64_t collectTime(const MapTask& task);  // the whole of it
std::int64_t secondsLeft(const MapTask& task, std::int64_t now);
std::int64_t inHalfAnHour(std::int64_t collectSpeed);
std::int64_t seizedFrom(std::int64_t collected);

// `count`: how many are out with it, itself included.
std::int32_t forcePercent(std::int64_t count);
std::int64_t forcePower(std::int64_t power, std::int64_t count);
