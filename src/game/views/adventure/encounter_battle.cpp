// Battles against those whom one meets on an adventure.
#include "game/cache/player_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/navigation.hpp"
#include "game/manager/scene.hpp"
#include "message/battle_replies.hpp"

namespace {

BattleResult encounter(const FightData& battle, bool won) {
    const ItemEntries& items = replyOf<EncounterFight>(battle).itemList;
    constexpr std::size_t gains = 2;
    BattleResult result;
    if (!won) return result;
    for (const ItemEntry& item : firstOf(items, gains)) result.gains.push_back(gainOf(item));
    if (items.size() > gains) result.things = {{{items.begin() + gains, items.end()}}};
    return result;
}

void backFromEncounter(const FightData&, bool won) {
    constexpr int adventurePage = 4;
    if (won && cache::Player().getProperty(property_index::QIYU_RED) > 0)
        cache::Player().addToProperty(property_index::QIYU_RED, -1);
    backToMain([](BaseScene& main) { main.changePageView(adventurePage); });
}

BATTLE(encounter, {.result = encounter, .leave = backFromEncounter})

}  // namespace
