#pragma once
// The world map under the finger, with what stands and flies there.
#include <unordered_map>

#include "game/views/map/flights.hpp"
#include "game/widgets/tile_field.hpp"

class MapField : public TileField {
public:
    explicit MapField(Size screen);

    void showGrids();  // as the cache knows them
    MapFlights& flights() { return flights_; }
    Node& markOn(Tile tile);  // a place for an effect

private:
    struct Cell {
        Ref<> thing, names;
        std::optional<MapGrid> grid;
    };
    void tileCame(Tile tile) override;
    void tileWent(Tile tile) override;
    Tile tileUnder(Point place) const override;
    void fill(Tile tile, Cell& cell);
    static void clear(const Cell& cell);

    Node *ground_, *lines_, *things_, *names_, *marks_, *machines_;
    MapFlights flights_;
    std::unordered_map<std::int32_t, Cell> cells_;  // by tile
};
