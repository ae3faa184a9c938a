// Battles of the arena.
#include "game/cache/arena_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/level_task.hpp"
#include "game/common/navigation.hpp"
#include "game/common/title_tips.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/arena_proxy.hpp"
#include "game/screens/arena.hpp"

namespace {

// A player without an entry in the ladder counts as rank 0.
std::int32_t rankIn(const LadderList& ladder) {
    const LadderEntry* own = ownEntry(ladder);
    return own ? own->uRank : 0;
}

// Gains and remaining attempts are reported after a defeat too; ranks and cards are filled in only
// after a victory. The old rank is read from the ladder kept in the cache and the new one from the
// reply, so the cache must still hold the ladder from before the battle.
BattleResult foughtForRank(const FightData& battle, bool won) {
    const auto& reply = replyOf<ArenaFightReply>(battle);
    BattleResult result{.gains = {moneyGain(money::badges, reply.money_hz), {.sign = "money:exp", .amount = reply.exp}},
                        .attemptsLeft = reply.jjcCount};
    if (!won) return result;
    result.ranks = {rankIn(cache::Arena().getJJCData()), rankIn(reply.arenaList)};
    constexpr std::int32_t granted = 1;
    // The prize with index 1 goes to the front and the others keep their order behind it: the
    // indices 0, 1, 2 become 1, 0, 2.
    for (const ArenaPrize& prize : reply.items)
        result.cards.insert(prize.index == granted ? result.cards.begin() : result.cards.end(),
                            {prize.mId, prize.amount});
    return result;
}

void backToLadder(const FightData& battle, bool won) {
    ArenaCache& arena = cache::Arena();
    const std::int32_t now = rankIn(replyOf<ArenaFightReply>(battle).arenaList);
    // A smaller number is the better rank, so climbing from 12 to 9 changes the flag and staying
    // at 12 does not. This has to come before the view is reopened, since drawing the ladder
    // resets curFightIndex and replaces the kept ladder.
    if (won && now < rankIn(arena.getJJCData())) arena.updateJJCFlag(cache::Fight().curFightIndex);
    backToMain([won](BaseScene&) {
        // Reading the mark also clears it, so one level-up is announced once.
        const bool isNewLevel = std::exchange(cache::Fight().fightLevelUp, 0) > 0;
        if (BaseView* ladder = reopen(view::ATHLETICS)) ladder->setData(FightEnd{won});
        if (isNewLevel) mgr::Guide().openFunc();
        showTitleOfFight();
        if (isNewLevel) showLevelTask();
    });
}

void fightAgain(const FightData&) { proxy::Arena().fightAgain(); }
void compare(const FightData&) { proxy::Arena().compareWith(cache::Fight().curFightId); }

BATTLE(athletics, {.opening = BattleMode::versus,
                   .names = BattleMode::opponent,
                   .result = foughtForRank,
                   .leave = backToLadder,
                   .again = fightAgain,
                   .compare = compare})

}  // namespace
