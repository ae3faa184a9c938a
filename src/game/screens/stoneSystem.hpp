#pragma once
// What the screens about gems are opened with: STONE_SYSTEM takes the `WornPlace` whose sockets it shows, STONE_MOSAIC
// the `MasterPage` that holds it.
#include "game/screens/equipmentpromote.hpp"
