// Battles for an island.
#include "game/cache/player_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/islands.hpp"
#include "message/rules/islands.hpp"

namespace {

// Ties battles for an island to the general battle flow: one function gives the result to show,
// the other the place to go to afterwards. Both learn the island's number from the
// IslandFightReply that belongs to the battle, and the entry at the end registers them. A lost
// battle, or an island without a known guard, gives an empty result.
BattleResult islandTaken(const FightData& battle, bool won) {
    constexpr std::size_t shown = 3;
    const IslandGuardRow* guard = findGuard(guardOf(replyOf<IslandFightReply>(battle).island), inReview());
    if (!won || !guard) return {};
    return {.grade = 0, .things = {{firstOf(guard->prizes(), shown)}}};
}

// To the island that is the player's now, or to its guard once more.
void backToTheIsland(const FightData& battle, bool won) {
    const std::int32_t number = replyOf<IslandFightReply>(battle).island;
    backTo(view::DIG_MIAN, [won, number](BaseView&) {
        // The number is captured by value, so this step doesn't need the battle's data any more.
        if (won) request(IslandAsk{.roleId = cache::Player().getRoleId(), .daoId = number, .opens = true});
        else mgr::ViewMgr().showView(view::DIG_CHALLENGE, IslandChosen{number});
    });
}

BATTLE(dig, {.land = "plains", .countsTurns = false, .result = islandTaken, .leave = backToTheIsland})

}  // namespace
