/*
 * Draws the rebel view with a boss that carries the player's own id, is down to 640 of 1000 and
 * has 5000 left on the server's clock.
 */
#include "message/rebels.hpp"
#include "game/cache/player_cache.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::XF_TIPS,
     [] {
         return RebelBoss{.bossId = cache::Player().getRoleId(),
                          .bossColor = 302,
                          .level = 32,
                          .curHp = 640,
                          .maxHp = 1000,
                          .escapeTime = cache::Player().getSeverTime() + 5000};
     }},
};

}  // namespace
