/*
 * Fills the arena's screens: two ask for their content as they open, and the sweep gets finished
 * replies announced.
 */
#include "game/screens/arena.hpp"
#include "game/common/compare.hpp"
#include "game/proxy/arena_proxy.hpp"
#include "tools/draw/draw.hpp"

namespace {

// Five rounds, and what the audience threw.
std::any swept() {
    // Announced at once and not through soon, so all five replies are out before showView is
    // called.
    for (const std::int32_t item : {221051001, 221051002, 221062001, 221066002, 221025007})
        announce(ArenaSweepReply{.money_hz = 298, .exp = 60, .items = {{1, item, 10}}});
    return {};
}

const Example examples[] = {
    {view::ATHLETICS,
     [] {
         request(ArenaAsk{.opens = true});
         return std::any();
     }},
    {view::ATHLETICS_COMPARE,
     [] {
         compareWith(Id64(2, 3));
         return std::any();
     }},
    {view::ATHLETICS_WIPE, swept},
};

}  // namespace
