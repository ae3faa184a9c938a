#pragma once
#include "message/rules/map.hpp"

void askToMove(Tile to);  // the player's base, twice
