/*
 * Holds what the screens of a single island share, and the decision what a touch on an island
 * leads to. openPage closes the other screens of this kind and makes swipes lead to the
 * neighbours; show then fills in the number, which those swipes count from. Both swipes and
 * touches end in visitIsland, which chooses by the cached owner and his open islands.
 */
#include "game/views/islands/island_page.hpp"

#include "game/cache/islands_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/islands.hpp"
#include "game/widgets/swipes.hpp"

void IslandPage::openPage() {
    showtype = view_show_type::TIPS;
    ShowAll = true;
    for (const ViewName* other : {&view::DIG_SET, &view::DIG_PROGRESS, &view::DIG_CHALLENGE})
        if (BaseView* page = mgr::ViewMgr().get(*other); page && page != this) page->closeSelfView();
    addSelfView();
    constexpr float far = 40;
    const auto leaf = [this](int way) {
        const std::int32_t next = number_ + way;
        // One island beyond the open ones can be reached, as its guard may be challenged: with 4
        // open, swipes go as far as 5.
        if (next >= 1 && next <= std::min(cache::Dig().getOpenDaoId() + 1, island::count)) visitIsland(next);
    };
    onLeaf(*this, "sight", far, leaf, Finger::draws);
}

void IslandPage::show(std::int32_t number) {
    number_ = number;
    find<Image>("island")->setPicture(text("room/island_", number, ".png"));
    // Numbers start at 1 and the names at 0; the number has to be within the list.
    find<Label>("islandName")->setText(uiTexts("DIG_DEC12")[number - 1].text());
    find("Button_left")->setVisible(number > 1);
    find("Button_right")->setVisible(number < std::min(cache::Dig().getOpenDaoId() + 1, island::count));
}

void visitIsland(std::int32_t number) {
    const DigCache& islands = cache::Dig();
    const std::int32_t next = islands.getOpenDaoId() + 1;
    if (!islands.getIsSelf()) {
        // At a friend's, only islands with trouble can be entered, whatever their number.
        const Island* one = islands.find(number);
        if (!one || one->riotState == 0) return G_TipsOfstr(uiText("DIG_DEC2"));
    } else if (number > next) {
        // Names the island that has to be taken first: with 4 open, a touch on 7 names island 5.
        return G_TipsOfstr(uiText("DIG_DEC1", {uiTexts("DIG_DEC12")[next - 1].text()}));
    } else if (number == next) {
        mgr::ViewMgr().showView(view::DIG_CHALLENGE, IslandChosen{number});
        return;
    }
    // The owner comes from the cache, so the same request serves the player's islands and a
    // friend's.
    request(IslandAsk{.roleId = islands.getData().roleId, .daoId = number, .opens = true});
}
