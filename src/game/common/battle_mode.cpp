/*
 * Keeps one record per battle type and hands out a copy fitted to the battle at hand, from which
 * the result, the victory and the way back are read. Types without a record use the defaults of
 * `BattleMode`. The functions without arguments work on the battle in the fight cache.
 */
#include "game/common/battle_mode.hpp"

#include "game/common/navigation.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/scene_mgr.hpp"

namespace {

std::map<fight_vs_type, BattleMode>& all() {
    static std::map<fight_vs_type, BattleMode> modes;
    return modes;
}

}  // namespace

bool addBattleMode(fight_vs_type type, BattleMode mode) {
    if (!all().emplace(type, std::move(mode)).second) fail("two modes have battles of type ", static_cast<int>(type));
    return true;
}

BattleMode modeOf(const FightData& battle) {
    const auto found = all().find(battle.type);
    // A copy, because `adapt` may change it for this one battle; the registered record stays as it
    // was.
    BattleMode mode = found == all().end() ? BattleMode() : found->second;
    if (mode.adapt) mode.adapt(mode, battle);
    // This comes after `adapt`, so a battle with `isJump` can be skipped whatever the mode has
    // set.
    mode.skips |= battle.isJump;
    return mode;
}

BattleMode battleMode() {
    const FightData* battle = cache::Fight().getData();
    return battle ? modeOf(*battle) : BattleMode();
}

// --- its end ---

bool isWon(const FightData& battle) { return modeOf(battle).won.value_or(battle.report && battle.report->start > 0); }

BattleResult resultOf(const FightData& battle, bool won) {
    const auto result = modeOf(battle).result;
    return result ? result(battle, won) : BattleResult();
}

void leaveBattle(const FightData& battle, bool won) {
    if (const auto leave = modeOf(battle).leave) leave(battle, won);
    else mgr::SceneMgr().LoadingScene(scene::MAIN);
}

void leaveBattle() {
    // Copied, so that the hook keeps its data even if the cache changes while it runs.
    const FightData battle = cache::Fight().getData() ? *cache::Fight().getData() : FightData();
    leaveBattle(battle, isWon(battle));
}

void backTo(const ViewName& screen, std::function<void(BaseView& opened)> then) {
    backToMain([&screen, then = std::move(then)](BaseScene&) {
        // `then` runs only if the screen did open.
        BaseView* opened = reopen(screen);
        if (opened && then) then(*opened);
    });
}

// --- what was won ---

BattleResult::Gain moneyGain(std::int32_t type, std::int64_t amount) {
    return {.sign = text("money:", type), .amount = amount};
}

ItemEntries firstOf(const ItemEntries& items, std::size_t most) {
    // The smaller number keeps the range inside the list: six of four items are four.
    return {items.begin(), items.begin() + static_cast<std::ptrdiff_t>(std::min(most, items.size()))};
}

BattleResult::Gain gainOf(const ItemEntry& item) {
    // A type of 0 means that the item is no currency; it then shows its own icon.
    if (const std::int32_t type = moneyOfItem(item.mId)) return moneyGain(type, item.amount);
    return {.sign = "sign:" + conf::Item().getIcon(item.mId), .amount = item.amount};
}
