#pragma once
// What the dialogs of the world map share; the layouts of these parts stand in styles/map.xml.
#include "game/screens/map.hpp"
#include "message/item.hpp"
#include "platform/node.hpp"

void setFact(Node& dialog, std::string_view fact, const std::string& value);  // a <MapFact>
std::string placeName(Tile tile);                                             // "12,34"

// What stands on a tile, on its ground; in a <MapSight>.
void showSight(Node& dialog, Tile tile, const MapGrid& grid);

// By their places on the grid, in a <MapTeam>. Where nobody stands, the frame is empty.
struct MapFighter {
    ItemId card{};
    PropertyMap propertys;
};
void showTeam(Node& dialog, const std::vector<MapFighter>& fighters);
std::vector<MapFighter> ownTeam();

void showMachine(Node& place, const MachineRow& machine, float scale = 1.2F);  // in a <MapMachine>

// An `Image` called sign, and a `Text` called amount.
void showSum(Node& place, std::int32_t moneyType, const std::string& amount);

// Whether the own machine can set out. Where it is out already, it is asked to come back, unless it flies to the tile.
bool isMachineReady(Tile target);
bool isTeamFree();  // to collect something. Else the player is told
