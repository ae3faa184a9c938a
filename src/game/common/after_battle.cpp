#include "game/common/after_battle.hpp"

#include "game/manager/scene_mgr.hpp"
#include "platform/console.hpp"

namespace {

std::map<fight_vs_type, AfterBattle>& all() {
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

void leaveBattle(const FightData& battle, bool won) {
    if (const auto leave = afterBattle(battle.type).leave) leave(battle, won);
    else mgr::SceneMgr().LoadingScene(scene::MAIN);
}
