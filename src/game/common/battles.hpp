#pragma once
// From a mode's question to the battlefield:
//     startBattle(StageFightAsk{stage}, battle_state::campaign);    on a tap
//     add(&StageBattles::onFight, &StageBattles::onRefused);        in the proxy of the mode
//     void onFight(const StageFightReply& reply) { battleCame(reply, fight_vs_type::copy); }
//     void onRefused(int status) { battleRefused(status); }
// What follows the battle is registered in after_battle.hpp.
#include "game/cache/fight_cache.hpp"
#include "game/manager/net_mgr.hpp"

namespace battle_state {  // a level-up that comes meanwhile is shown when the battle is over
enum : std::int32_t { none, campaign, arena };
}

// Not while another is on its way. The loading overlay stays until the battle begins.
template <class Ask>
void startBattle(const Ask& ask, std::int32_t state = battle_state::none) {
    if (cache::Fight().isClickFight || !mgr::NetMgr().isConnect()) return;
    cache::Fight().isClickFight = true;
    cache::Fight().fightState = state;
    request(ask, true);
}

void playBattle();  // the one that the fight cache holds

template <class Reply>
void battleCame(const Reply& reply, fight_vs_type type, FightSetting ofMode = {}) {
    cache::Fight().setData(reply, type, std::move(ofMode));
    playBattle();
}

void battleRefused(int status);  // the player can ask again, and reads why
