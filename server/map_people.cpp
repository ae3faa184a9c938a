// Where people live on the world map.
#include "server/chance.hpp"
#include "server/inhabitants.hpp"
#include "server/map.hpp"

namespace {

struct Settlement {
    FIELDS(Settlement);
    std::vector<Settler> all;  // not saved: it follows from the tables
    std::unordered_map<std::int32_t, std::size_t> byGrid;
    std::unordered_map<Id64, std::size_t> byWho;
};

// Takes the last region whose level is not above the given one, which needs rows in rising order.
// With regions from 1, 20 and 40, level 25 gets the one from 20; below them all the first row
// serves.
const MapRegionRow& regionOf(std::int32_t level) {
    const MapRegionRow* found = nullptr;
    for (const MapRegionRow& region : mapTables().regions)
        if (!found || region.level <= level) found = &region;
    return *found;
}

// A base and its name take some room.
template <class Taken>
bool hasRoom(Tile tile, const Taken& isTaken) {
    const WorldGrid& grid = worldGrid();
    for (std::int32_t x = -3; x <= 3; ++x)
        for (std::int32_t y = -3; y <= 3; ++y) {
            const Tile other{tile.x + x, tile.y + y};
            // Cuts the square down to a slanted patch: (2, 1) belongs to it, with a difference of
            // 1 and a sum of 3, while (2, 2) has a sum of 4 and does not. Tiles beyond the edge of
            // the map are passed over and do not spoil the spot.
            if (std::abs(x - y) > 2 || std::abs(x + y) > 3 || !grid.holds(other)) continue;
            const std::int32_t ground = grid.groundAt(other);
            const bool isPlain = ground == WorldGrid::open || ground == WorldGrid::blocked;
            if (!isPlain || isTaken(grid.idOf(other))) return false;
        }
    // Blocked ground will do around the base, but the base itself needs open ground.
    return grid.groundAt(tile) == WorldGrid::open;
}

// Around one of the camps of his people, ring after ring.
template <class Taken>
std::int32_t spotFor(std::int32_t level, std::int64_t who, const Taken& isTaken) {
    constexpr std::int32_t widest = 40;
    const std::vector<Tile>& camps = regionOf(level).camps;
    const Tile camp = camps[fated(camps.size(), {who})];
    for (std::int32_t ring = 0; ring <= widest; ++ring) {
        const std::int32_t places = std::max(1, 8 * ring), first = static_cast<std::int32_t>(fated(1000, {who, ring}));
        for (std::int32_t at = 0; at < places; ++at) {
            // Each edge has 2 * ring places and leaves its last corner to the next edge, so no
            // tile of a ring is tried twice. Example: in ring 2, place 5 is on edge 5 / 4 = 1 with
            // along 5 % 4 - 2 = -1, which is the tile (2, -1) from the camp.
            const std::int32_t place = (first + at) % places, along = ring ? place % (2 * ring) - ring : 0;
            const Tile edges[] = {{along, -ring}, {ring, along}, {-along, ring}, {-ring, -along}};
            const Tile edge = edges[ring ? place / (2 * ring) : 0], spot{camp.x + edge.x, camp.y + edge.y};
            if (hasRoom(spot, isTaken)) return worldGrid().idOf(spot);
        }
    }
    return 0;
}

// Built at the first call and then kept. isTaken knows only the settlers placed earlier and not
// the players, so the outcome does not hang on who has joined. One who finds no spot is left out.
Settlement& settlement(GameServer& server) {
    constexpr std::int32_t levelsForMachine = 16;
    Settlement& people = server.world.of<Settlement>();
    if (!people.all.empty()) return people;
    for (const TeamSide& one : inhabitants(server)) {
        const auto isTaken = [&](std::int32_t grid) { return people.byGrid.contains(grid); };
        const std::int32_t grid = spotFor(one.tarLvl, one.roleId.low, isTaken);
        if (!grid) continue;
        // The size is the place this settler is about to get, so this must come before push_back.
        people.byGrid[grid] = people.byWho[one.roleId] = people.all.size();
        // Level 40 gives 40 / 16 = 2, the second machine above the first; from level 144 on it
        // stays at 9 above.
        people.all.push_back(
            {&one, grid, MachineRow::first + std::min(9, one.tarLvl / levelsForMachine), fieldsAround(grid)});
    }
    return people;
}

template <class Key>
const Settler* find(const Settlement& people, const std::unordered_map<Key, std::size_t>& by, Key key) {
    const auto found = by.find(key);
    return found == by.end() ? nullptr : &people.all[found->second];
}

const SeasonedPlayers travelled{[](Player& player) {
    player.earn(money::nodes, 60);
    player.earn(money::tools, 35);
}};

}  // namespace

const std::vector<Settler>& settlers(GameServer& server) { return settlement(server).all; }
const Settler* settlerAt(GameServer& server, std::int32_t grid) {
    const Settlement& people = settlement(server);
    return find(people, people.byGrid, grid);
}
const Settler* findSettler(GameServer& server, Id64 who) {
    const Settlement& people = settlement(server);
    return find(people, people.byWho, who);
}

std::vector<std::int32_t> fieldsAround(std::int32_t home) {
    constexpr std::int32_t reach = 9;
    const WorldGrid& grid = worldGrid();
    const Tile middle = grid.tileOf(home);
    std::vector<std::int32_t> all;
    for (std::int32_t x = -reach; x <= reach; ++x)
        for (std::int32_t y = -reach; y <= reach; ++y)
            if (const Tile tile{middle.x + x, middle.y + y}; grid.groundAt(tile) == WorldGrid::rich)
                all.push_back(grid.idOf(tile));
    return all;
}

// Reads the state itself and not through homeOf: that would settle a player who has no home yet,
// which asks here again for taken tiles, without end.
Player* playerLivingAt(GameServer& server, std::int32_t grid) {
    for (auto& [account, player] : server.players())
        if (player.exists() && player.state<Home>().grid == grid) return &player;
    return nullptr;
}

bool isRoomy(GameServer& server, Tile tile) {
    return hasRoom(tile, [&](std::int32_t grid) { return settlerAt(server, grid) || playerLivingAt(server, grid); });
}

// The first call settles the player, and later ones return the home he has. His level at that
// moment picks the region; growing afterwards does not move him here.
Home& homeOf(Player& player) {
    Home& home = player.state<Home>();
    if (home.grid) return home;
    GameServer& server = player.server();
    home.grid = spotFor(player.level(), player.role().roleId.low,
                        [&](std::int32_t grid) { return settlerAt(server, grid) || playerLivingAt(server, grid); });
    home.image = player.role().vipIcon;
    constexpr std::int64_t firstNodes = 10;
    player.earn(money::nodes, firstNodes);
    return home;
}

// Asks without settling anyone: a player who has no home yet gives 0, and so does an unknown id.
std::int32_t baseOf(GameServer& server, Id64 who) {
    if (Player* player = playerOf(server, who)) return player->state<Home>().grid;
    const Settler* settler = findSettler(server, who);
    return settler ? settler->grid : 0;
}
