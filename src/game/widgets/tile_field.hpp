#pragma once
// The world's field of tiles under the finger. Only the tiles near the screen exist.
#include <set>

#include "message/rules/map.hpp"
#include "platform/scrolling.hpp"

class TileField : public ScrollArea {
public:
    void goTo(Tile tile);  // into the middle, as far as the map goes
    Tile middle() const;
    Tile corner() const;  // below at the left; may lie beyond the map

    std::function<void(Tile)> onTile{};  // somebody touched it, or what stands there
    std::function<void()> onMove{}, onRest{}, onEdge{};

    void touched(TouchPhase phase, const Touch& touch) override;
    bool takesOver(const Touch& touch) override;

protected:
    TileField();
    void spread(Size screen);  // once the field is ready for tiles
    // Comes near the screen, or leaves it; may lie beyond the map.
    virtual void tileCame(Tile tile) = 0;
    virtual void tileWent(Tile tile) = 0;
    virtual Tile tileUnder(Point place) const { return worldGrid().tileAt(place); }

private:
    void scrolled() override;
    void settled() override;
    void released(Point speed) override;
    void tapped(Point place) override;
    void build();
    Point seenCentre() const { return Point{size().width / 2, size().height / 2} - offset(); }

    std::set<std::pair<std::int32_t, std::int32_t>> near_;
    Point lastPlace_, builtAt_{1e9F, 1e9F}, finger_;
    bool drags_{}, isShort_{}, wasRefused_{};
};
