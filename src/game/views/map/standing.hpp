#pragma once
// What stands on the tiles of the world map. The place of each node is the middle of its tile.
#include "message/rules/map.hpp"
#include "platform/widgets.hpp"

// What grows and towers there by itself. None: bare ground.
std::shared_ptr<Node> sceneryOn(Tile tile);
// Bases, fields and bosses; and what is written below them.
std::shared_ptr<Node> standingOn(Tile tile, const MapGrid& grid);
std::shared_ptr<Node> namesOf(Tile tile, const MapGrid& grid);

// A name, and the guild below it.
void addNames(Node& to, const std::string& name, const std::string& guild, Color color, float top);
