/*
 * Opens the screens of world boss and rebels, partly from the server's answer and partly from
 * values made here.
 */
#include "game/cache/player_cache.hpp"
#include "game/common/spending.hpp"
#include "game/proxy/world_boss_proxy.hpp"
#include "game/screens/rebels.hpp"
#include "game/screens/tips.hpp"
#include "game/screens/world_boss.hpp"
#include "message/rebels.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::BOSS_MAIN,
     [] {
         request(BossStateAsk{.opens = true});
         return std::any();
     }},
    {view::BOSS_ONEKEY, [] { return std::any(); }, Example::seasoned},  // it fights, which takes a level
    {view::BOSS_SHOP,
     [] {
         return HonourShopReply{{{1, 3}}};
     }},
    {view::BUY_TIMES, [] { return BuyTimes{}; }},
    {view::XF_TIPS,
     [] {
         // Made when the screen opens, because role id and server time are known only after login.
         // The escape time lies 5000 ahead, so the boss is still there, with 640 of 1000 health
         // left.
         return RebelBoss{.bossId = cache::Player().getRoleId(),
                          .bossColor = 302,
                          .level = 32,
                          .curHp = 640,
                          .maxHp = 1000,
                          .escapeTime = cache::Player().getSeverTime() + 5000};
     }},
};

}  // namespace
