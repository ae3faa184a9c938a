// Battles against those whom one meets on an adventure.
#include "game/cache/adventure_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/adventure.hpp"

namespace {

// Turns a won encounter into its result: the first two items become gains and the rest things, so
// five items split into two and three. A lost one yields an empty result. Leaving leads back to
// the adventure and its list either way.
BattleResult encounter(const FightData& battle, bool won) {
    const ItemEntries& items = replyOf<EncounterFightReply>(battle).itemList;
    constexpr std::size_t gains = 2;
    BattleResult result;
    if (!won) return result;
    for (const ItemEntry& item : firstOf(items, gains)) result.gains.push_back(gainOf(item));
    if (items.size() > gains) result.things = {{{items.begin() + gains, items.end()}}};
    return result;
}

void backToTheOthers(const FightData&, bool won) {
    // A win takes one off the local count before the list is requested anew.
    if (won) countEncounters(-1);
    backTo(view::ADVENTUREVIEW, [](BaseView&) { request(EncounterListAsk{.opens = true}); });
}

BATTLE(encounter, {.land = "forest", .result = encounter, .leave = backToTheOthers})

}  // namespace
