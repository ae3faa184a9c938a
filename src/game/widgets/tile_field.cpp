/*
 * Keeps the tiles around the screen in step with the scrolling. `scrolled` either takes a move
 * back or accepts it, and calls `build` after enough way; that tells the subclass which tiles went
 * and which came. `spread` has to come before `goTo`, which reckons with the size. Touches note
 * their way in `touched`, and `released` makes a tap of a short one.
 */
#include "game/widgets/tile_field.hpp"

TileField::TileField() {
    setDirection(Direction::both);
    setBounces(false);
}

void TileField::spread(Size screen) {
    setSize(screen);
    setInnerSize(worldGrid().size());
}

Tile TileField::middle() const { return worldGrid().tileAt(seenCentre()); }
Tile TileField::corner() const { return worldGrid().tileAt(Point{} - offset()); }

void TileField::goTo(Tile tile) {
    const Point centre = worldGrid().centreOf(worldGrid().nearest(tile));
    // Fails the test for below 1 in `scrolled`, so the jump is not taken back to the place before
    // it.
    lastPlace_ = {1e9F, 1e9F};  // from wherever it is
    setOffset(Point{size().width / 2, size().height / 2} - centre);
}

// Nobody looks over the edge of the world for long.
void TileField::scrolled() {
    const bool isBeyond = !worldGrid().holds(middle());
    if (isBeyond && lastPlace_.x < 1) {
        inner()->setPosition(lastPlace_);
        return;
    }
    lastPlace_ = offset();
    constexpr float step = 80;
    // 80 is less than the smallest margin, 120, so tiles come before they are in sight. `builtAt_`
    // starts at 1e9, which forces the first build.
    if (std::max(std::abs(offset().x - builtAt_.x), std::abs(offset().y - builtAt_.y)) > step) build();
    if (onMove) onMove();
}

void TileField::settled() {
    if (onRest) onRest();
}

void TileField::build() {
    constexpr float aside = 240, below = 220, above = 120;
    builtAt_ = offset();
    const WorldGrid& grid = worldGrid();
    const Rect seen{-offset().x - aside, -offset().y - below, size().width + 2 * aside, size().height + below + above};
    std::erase_if(near_, [&](const auto& place) {
        const Tile tile{place.first, place.second};
        const bool isFar = !seen.contains(grid.centreOf(tile));
        if (isFar) tileWent(tile);
        return isFar;
    });
    const float across = static_cast<float>(grid.tilewidth) / 2, up = static_cast<float>(grid.tileheight) / 2;
    for (float y = seen.y; y <= seen.y + seen.height; y += up)
        for (float x = seen.x; x <= seen.x + seen.width; x += across) {
            const Tile tile = grid.tileAt({x, y});
            // Steps of half a tile meet the same tile several times; `emplace` lets only the first
            // through, so `tileCame` is not repeated while the tile stays.
            if (seen.contains(grid.centreOf(tile)) && near_.emplace(tile.x, tile.y).second) tileCame(tile);
        }
}

// --- the finger ---

bool TileField::takesOver(const Touch& touch) {
    if (!ScrollArea::takesOver(touch)) return false;
    drags_ = true;
    wasRefused_ = false;
    finger_ = touch.position;
    return true;
}

// Whoever pulls at the edge is told, once. A finger that went less than half a tile meant the place where it is.
void TileField::touched(TouchPhase phase, const Touch& touch) {
    // Where the field would be if it followed the finger. It must be reckoned before `finger_`
    // changes and the base class scrolls: if the finger goes 10 and the offset stays, the two are
    // 10 apart, and that is the edge.
    const Point way = touch.position - touch.start, wanted = offset() + touch.position - finger_;
    isShort_ = std::abs(way.x) < static_cast<float>(worldGrid().tilewidth) / 2 &&
               std::abs(way.y) < static_cast<float>(worldGrid().tileheight) / 2;
    finger_ = touch.position;
    ScrollArea::touched(phase, touch);
    if (phase != TouchPhase::moved) drags_ = false;
    else if (drags_ && distance(wanted, offset()) > 1 && !std::exchange(wasRefused_, true) && onEdge) onEdge();
}

void TileField::released(Point speed) {
    if (!isShort_) return ScrollArea::released(speed);
    tapped(finger_);
}

void TileField::tapped(Point place) {
    if (onTile) onTile(tileUnder(inner()->toOwn(place)));
}
