#pragma once
// What a recharge celebrates: a VIP level, and then the month cards. Whoever has other things to do closes them.
#include "game/manager/view_mgr.hpp"
#include "game/screens/month_cards.hpp"
#include "game/screens/vip.hpp"
#include "platform/engine.hpp"

inline void endCelebrations() {
    const auto wait = [] {
        for (int frame = 0; frame < Engine::framesPerSecond / 2; ++frame) engine().step();
    };
    const auto isOver = [] {
        return !mgr::ViewMgr().isOpen(view::VIP_TIPS) && !mgr::ViewMgr().isOpen(view::ACTIVEMONTH_AWARD);
    };
    for (wait(); !isOver(); wait()) mgr::ViewMgr().closeOpen({view::VIP_TIPS, view::ACTIVEMONTH_AWARD});
}
