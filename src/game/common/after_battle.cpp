/*
 * Keeps one record per battle type, filled through `addAfterBattle`, and runs its `result` or
 * `leave` hook when a battle ends. A type without a record, or with that hook left empty, gets a
 * blank result and the way to the main scene.
 */
#include "game/common/after_battle.hpp"

#include "game/common/navigation.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"

namespace {

std::map<fight_vs_type, AfterBattle>& all() {
    // Built on the first call, so static registrations in other source files find it ready in
    // whatever order they run.
    static std::map<fight_vs_type, AfterBattle> after;
    return after;
}

}  // namespace

bool addAfterBattle(fight_vs_type type, AfterBattle after) {
    if (!all().emplace(type, after).second) fail("two modes say what follows battles of type ", static_cast<int>(type));
    return true;
}

const AfterBattle& afterBattle(fight_vs_type type) {
    static const AfterBattle nothing;
    const auto found = all().find(type);
    return found == all().end() ? nothing : found->second;
}

BattleResult resultOf(const FightData& battle, bool won) {
    const auto result = afterBattle(battle.type).result;
    return result ? result(battle, won) : BattleResult();
}

void leaveBattle(const FightData& battle, bool won) {
    if (const auto leave = afterBattle(battle.type).leave) leave(battle, won);
    else mgr::SceneMgr().LoadingScene(scene::MAIN);
}

void backTo(int page, const ViewName& screen, std::function<void(BaseView& opened)> then) {
    // `screen` is held by reference, so the name has to live until the callback has run.
    backToMain([page, &screen, then = std::move(then)](BaseScene& main) {
        if (page) main.changePageView(page);
        BaseView* opened = main.changeView(0, &screen);
        if (!opened && !page) main.changePageView(1);
        if (opened && then) then(*opened);
    });
}
