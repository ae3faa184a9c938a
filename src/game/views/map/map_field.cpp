/*
 * Stacks the map in layers and remembers in cells_ what was put on each tile that has come up.
 * MapField::tileCame fills a cell and tileWent empties it, while showGrids goes through the cells
 * and refills those that differ from the cache. Names, machines and marks have layers of their
 * own, apart from the things.
 */
#include "game/views/map/map_field.hpp"

#include "game/cache/map_cache.hpp"
#include "game/views/map/ground.hpp"
#include "game/views/map/standing.hpp"

// Members are built in the order of their declaration, so flights_ must stay behind lines_ and
// machines_, which it is given here.
MapField::MapField(Size screen)
    : ground_(inner()->add<MapGround>()),
      lines_(inner()->add<Node>()),
      things_(inner()->add<Node>()),
      names_(inner()->add<Node>()),
      marks_(inner()->add<Node>()),
      machines_(inner()->add<Node>()),
      flights_(*lines_, *machines_) {
    ground_->setSize(worldGrid().size());
    spread(screen);
}

// What towers over the tiles behind it is touched before them.
Tile MapField::tileUnder(Point place) const {
    const WorldGrid& grid = worldGrid();
    const Tile own = grid.tileAt(place);
    for (const Tile nearer : {Tile{own.x - 1, own.y - 1}, {own.x, own.y - 1}, {own.x - 1, own.y}}) {
        const Point foot = grid.centreOf(nearer);
        // A box 100 wide and 85 high above the foot. With the foot at (200, 100), a touch at (230,
        // 150) counts and (260, 150) doesn't. The nearer tile wins only if the touched one is
        // empty.
        const bool isOnIt = std::abs(place.x - foot.x) < 50 && place.y > foot.y && place.y < foot.y + 85;
        if (isOnIt && !cache::BigWorld().gridAt(own) && cache::BigWorld().gridAt(nearer)) return nearer;
    }
    return own;
}

// --- what is there ---

void MapField::showGrids() {
    for (auto& [id, cell] : cells_) {
        const Tile tile = worldGrid().tileOf(id);
        const MapGrid* grid = cache::BigWorld().gridAt(tile);
        std::optional<MapGrid> now = grid ? std::optional(*grid) : std::nullopt;
        // Going from 500 to 499 leaves the cell alone, but from 1 to 0 rebuilds it. fill must
        // store the number in the same form, or the two would keep differing.
        if (now) now->leftNum = now->leftNum > 0;  // how much doesn't show
        if (now != cell.grid) fill(tile, cell);
    }
}

void MapField::fill(Tile tile, Cell& cell) {
    clear(cell);
    const MapGrid* grid = cache::BigWorld().gridAt(tile);
    cell.grid = grid ? std::optional(*grid) : std::nullopt;
    if (cell.grid) cell.grid->leftNum = cell.grid->leftNum > 0;
    const std::shared_ptr<Node> thing = grid ? standingOn(tile, *grid) : sceneryOn(tile);
    cell.thing = thing;
    // The cell stays even if nothing stands there, so that showGrids notices when something comes.
    if (!thing) return;
    const Point centre = worldGrid().centreOf(tile);
    thing->setPosition(centre);
    things_->addChild(thing, -static_cast<int>(centre.y));  // who is nearer stands before the others
    // Scenery has no names.
    if (!grid) return;
    const std::shared_ptr<Node> names = namesOf(tile, *grid);
    names->setPosition(centre);
    names_->addChild(names);
    cell.names = names;
}

void MapField::clear(const Cell& cell) {
    for (const Ref<>& part : {cell.thing, cell.names})
        if (part) part->remove();
}

void MapField::tileCame(Tile tile) {
    if (worldGrid().holds(tile)) fill(tile, cells_[worldGrid().idOf(tile)]);
}
void MapField::tileWent(Tile tile) {
    const auto cell = cells_.find(worldGrid().idOf(tile));
    if (cell == cells_.end()) return;
    clear(cell->second);
    cells_.erase(cell);
}

Node& MapField::markOn(Tile tile) {
    auto* place = marks_->add<Node>();
    place->setPosition(worldGrid().centreOf(tile));
    return *place;
}
