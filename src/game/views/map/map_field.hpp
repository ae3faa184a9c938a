#pragma once
// The world map under the finger. Only what is near the screen exists.
#include <unordered_map>

#include "game/views/map/flights.hpp"
#include "message/rules/map.hpp"
#include "platform/scrolling.hpp"

class MapField : public ScrollArea {
public:
    explicit MapField(Size screen);

    void goTo(Tile tile);  // into the middle, as far as the map goes
    Tile middle() const;
    Tile corner() const;  // below at the left; may lie beyond the map
    void showGrids();     // as the cache knows them
    MapFlights& flights() { return flights_; }
    Node& markOn(Tile tile);  // a place for an effect

    std::function<void(Tile)> onTile{};  // somebody touched it, or what stands there
    std::function<void()> onMove{}, onRest{}, onEdge{};

    void touched(TouchPhase phase, const Touch& touch) override;
    bool takesOver(const Touch& touch) override;

private:
    struct Cell {
        Ref<> thing, names;
        std::optional<MapGrid> grid;
    };
    void scrolled() override;
    void settled() override;
    void released(Point speed) override;
    void tapped(Point place) override;
    void build();
    void fill(Tile tile, Cell& cell);
    static void clear(const Cell& cell);
    Tile tileUnder(Point place) const;
    Point seenCentre() const { return Point{size().width / 2, size().height / 2} - offset(); }

    Node *ground_, *lines_, *things_, *names_, *marks_, *machines_;
    MapFlights flights_;
    std::unordered_map<std::int32_t, Cell> cells_;  // by tile
    Point lastPlace_, builtAt_{1e9F, 1e9F}, finger_;
    bool drags_{}, isShort_{}, wasRefused_{};
};
