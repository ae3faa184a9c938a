#include "game/views/map/map_field.hpp"

#include "game/cache/map_cache.hpp"
#include "game/views/map/ground.hpp"
#include "game/views/map/standing.hpp"

MapField::MapField(Size screen)
    : ground_(inner()->add<MapGround>()),
      lines_(inner()->add<Node>()),
      things_(inner()->add<Node>()),
      names_(inner()->add<Node>()),
      marks_(inner()->add<Node>()),
      machines_(inner()->add<Node>()),
      flights_(*lines_, *machines_) {
    setDirection(Direction::both);
    setBounces(false);
    setSize(screen);
    setInnerSize(worldGrid().size());
    ground_->setSize(worldGrid().size());
}

Tile MapField::middle() const { return worldGrid().tileAt(seenCentre()); }
Tile MapField::corner() const { return worldGrid().tileAt(Point{} - offset()); }

void MapField::goTo(Tile tile) {
    const Point centre = worldGrid().centreOf(worldGrid().nearest(tile));
    lastPlace_ = {1e9F, 1e9F};  // from wherever it is
    setOffset(Point{size().width / 2, size().height / 2} - centre);
}

// Nobody looks over the edge of the world for long.
void MapField::scrolled() {
    const bool isBeyond = !worldGrid().holds(middle());
    if (isBeyond && lastPlace_.x < 1) {
        inner()->setPosition(lastPlace_);
        return;
    }
    lastPlace_ = offset();
    constexpr float step = 80;
    if (std::max(std::abs(offset().x - builtAt_.x), std::abs(offset().y - builtAt_.y)) > step) build();
    if (onMove) onMove();
}

void MapField::settled() {
    if (onRest) onRest();
}

// --- the finger ---

bool MapField::takesOver(const Touch& touch) {
    if (!ScrollArea::takesOver(touch)) return false;
    drags_ = true;
    wasRefused_ = false;
    finger_ = touch.position;
    return true;
}

// Whoever pulls at the edge is told, once. A finger that went less than half a tile meant the place where it is.
void MapField::touched(TouchPhase phase, const Touch& touch) {
    const Point way = touch.position - touch.start, wanted = offset() + touch.position - finger_;
    isShort_ = std::abs(way.x) < static_cast<float>(worldGrid().tilewidth) / 2 &&
               std::abs(way.y) < static_cast<float>(worldGrid().tileheight) / 2;
    finger_ = touch.position;
    ScrollArea::touched(phase, touch);
    if (phase != TouchPhase::moved) drags_ = false;
    else if (drags_ && distance(wanted, offset()) > 1 && !std::exchange(wasRefused_, true) && onEdge) onEdge();
}

void MapField::released(Point speed) {
    if (!isShort_) return ScrollArea::released(speed);
    tapped(finger_);
}

void MapField::tapped(Point place) {
    if (onTile) onTile(tileUnder(inner()->toOwn(place)));
}

// What towers over the tiles behind it is touched before them.
Tile MapField::tileUnder(Point place) const {
    const WorldGrid& grid = worldGrid();
    const Tile own = grid.tileAt(place);
    for (const Tile nearer : {Tile{own.x - 1, own.y - 1}, {own.x, own.y - 1}, {own.x - 1, own.y}}) {
        const Point foot = grid.centreOf(nearer);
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
    if (!thing) return;
    const Point centre = worldGrid().centreOf(tile);
    thing->setPosition(centre);
    things_->addChild(thing, -static_cast<int>(centre.y));  // who is nearer stands before the others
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

void MapField::build() {
    constexpr float aside = 240, below = 220, above = 120;
    builtAt_ = offset();
    const WorldGrid& grid = worldGrid();
    const Rect seen{-offset().x - aside, -offset().y - below, size().width + 2 * aside, size().height + below + above};
    std::erase_if(cells_, [&](auto& entry) {
        const bool isFar = !seen.contains(grid.centreOf(grid.tileOf(entry.first)));
        if (isFar) clear(entry.second);
        return isFar;
    });
    const float across = static_cast<float>(grid.tilewidth) / 2, up = static_cast<float>(grid.tileheight) / 2;
    for (float y = seen.y; y <= seen.y + seen.height; y += up)
        for (float x = seen.x; x <= seen.x + seen.width; x += across) {
            const Tile tile = grid.tileAt({x, y});
            if (!grid.holds(tile) || !seen.contains(grid.centreOf(tile))) continue;
            const auto [cell, isNew] = cells_.try_emplace(grid.idOf(tile));
            if (isNew) fill(tile, cell->second);
        }
}

Node& MapField::markOn(Tile tile) {
    auto* place = marks_->add<Node>();
    place->setPosition(worldGrid().centreOf(tile));
    return *place;
}
