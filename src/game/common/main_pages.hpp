#pragma once
// The pages of the main scene, which can be opened by their number, from 1. The first five have a button on the page
// bar.
#include "game/base/view_names.hpp"

namespace main_page {
enum : int { town = 1, lineUp, campaign, adventure, trials, events };
}

inline std::span<const ViewName* const> getui_Name() {
    static constexpr const ViewName* pages[] = {
        &view::MAIN,         &view::FORMATION,        &view::COPY,        &view::ADVENTUREVIEW,
        &view::FUNBENVIEW,   &view::ACTIVITY,         &view::PACK,        &view::SHOP_ENTRANCE,
        &view::LUCKYDRAW,    &view::MAILVIEW,         &view::FENJIE_MAIN, &view::ACHIEVEMENTVIEW,
        &view::TASK,         &view::SINGNIN,          &view::FRIEND,      &view::CHATTING,
        &view::HORN,         &view::CONTEST_WIN_MIAN, &view::DOUBLE,      &view::RANKENTY,
        &view::RECHARGEVIEW, &view::CORPSVIEW,        &view::WUQI_SYS};
    return pages;
}
