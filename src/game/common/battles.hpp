#pragma once
// From a mode's question to the battlefield:
//     startBattle(StageFightAsk{stage}, battle_state::campaign);    on a tap
//     add(&StageBattles::onFight);                                  in the proxy of the mode
//     void onFight(const StageFightReply& reply) { battleCame(reply, fight_vs_type::copy); }
// How it looks and what follows it is registered in battle_mode.hpp. Whatever becomes of the question, the player can
// ask again.
#include "game/cache/fight_cache.hpp"
#include "game/manager/net_mgr.hpp"

namespace battle_state {  // a level-up that comes meanwhile is shown when the battle is over
enum : std::int32_t { none, campaign, arena };
}

bool isOnItsWay();  // a battle that was asked for, also while its figures are painted

// Without a battlefield: a screen tells what came of it. False: another battle is on its way.
template <class Ask>
bool startSweep(const Ask& ask, std::int32_t state) {
    if (isOnItsWay() || !mgr::NetMgr().isConnect()) return false;
    cache::Fight().ask(replyId<Ask>(), state);
    mgr::NetMgr().send(ask);
    return true;
}

// The loading overlay stays until the battle begins.
template <class Ask>
void startBattle(const Ask& ask, std::int32_t state = battle_state::none) {
    if (startSweep(ask, state)) mgr::NetMgr().wait(replyId<Ask>(), true);
}

void playBattle();  // the one that the fight cache holds

template <class Reply>
void battleCame(const Reply& reply, fight_vs_type type) {
    cache::Fight().setData(reply, type);
    playBattle();
}
