/*
 * Ties page numbers to screens by a single list: the number of a page is its place in
 * getui_Name(), counted from 1. The enum names the first six numbers, and main_page::of finds the
 * number of a given screen.
 */
#pragma once
// The pages of the main scene, which can be opened by their number, from 1. The first five have a button on the page
// bar.
#include "game/base/view_name.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/adventure.hpp"
#include "game/screens/artifacts.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/corps.hpp"
#include "game/screens/double_eleven.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/mail.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/people.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/sign_in.hpp"
#include "game/screens/tasks.hpp"
#include "game/screens/tavern.hpp"
#include "game/screens/tournament.hpp"
#include "game/screens/workshop.hpp"

namespace main_page {
// These follow the order of the list in getui_Name() and have to change with it. lastOfBar equals
// trials, 5, so events, 6, is already off the bar.
enum : int { town = 1, lineUp, campaign, adventure, trials, events, lastOfBar = trials };
}

inline std::span<const ViewName* const> getui_Name() {
    // Static, so that the span stays valid after the return. An entry put in the middle shifts the
    // numbers of the pages after it.
    static constexpr const ViewName* pages[] = {
        &view::MAIN,         &view::FORMATION,        &view::COPY,        &view::ADVENTUREVIEW,
        &view::FUNBENVIEW,   &view::ACTIVITY,         &view::PACK,        &view::SHOP_ENTRANCE,
        &view::LUCKYDRAW,    &view::MAILVIEW,         &view::FENJIE_MAIN, &view::ACHIEVEMENTVIEW,
        &view::TASK,         &view::SINGNIN,          &view::FRIEND,      &view::CHATTING,
        &view::HORN,         &view::CONTEST_WIN_MIAN, &view::DOUBLE,      &view::RANKENTY,
        &view::RECHARGEVIEW, &view::CORPSVIEW,        &view::WUQI_SYS};
    return pages;
}

namespace main_page {
inline int of(const ViewName& screen) {  // 0: it is none
    const auto pages = getui_Name();
    const auto place = std::ranges::find_if(pages, [&](const ViewName* page) { return *page == screen; });
    // PACK stands at index 6, so it is page 7.
    return place == pages.end() ? 0 : static_cast<int>(place - pages.begin()) + 1;
}
}  // namespace main_page
