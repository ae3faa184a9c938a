/*
 * Empties the caches first, then stops the game clock.
 */
#include "game/common/rest_game.hpp"

#include "game/base/client.hpp"
#include "game/manager/game_clock.hpp"

void G_RestGame() {
    Client::current().clearCaches();
    mgr::Clock().stop();
}
