/*
 * Shows what a melting would yield and, once the player agrees, runs the callback that came with
 * it. setData keeps a copy of the Melting with its gains merged, and showGains fills the table
 * from that copy. melt goes ahead at once when there is no doubt text, and otherwise puts one more
 * question first.
 */
#include "game/views/workshop/fenjieget_view.hpp"

#include "game/common/tips.hpp"
#include "game/widgets/item_cell.hpp"

VIEW(FENJIE_WILLGET, FenjiegetView)

void FenjiegetView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&FenjiegetView::setData);
    find("cancel")->onTap([this] { closeSelfView(); });
    find("sure")->onTap([this] { melt(); });
}

void FenjiegetView::setData(const Melting& melting) {
    melting_ = melting;
    melting_.gains = merged(melting.gains);
    find("nothing")->setVisible(melting.gains.empty());
    showGains();
}

// In the middle of a dialog that is as high as they need.
void FenjiegetView::showGains() {
    constexpr Size cell{136, 142};
    constexpr float gap = 4, around = 160;
    constexpr std::size_t most = 4, leastLines = 1, mostLines = 3;
    // No gains still make one column, which keeps the division below from dividing by zero.
    const std::size_t count = melting_.gains.size(), columns = std::clamp(count, std::size_t{1}, most);
    // Rounded up: 5 gains in 4 columns make (5 + 3) / 4 = 2 lines, so the dialog is 160 + 2 * 146
    // = 452 high.
    const std::size_t lines = std::clamp((count + columns - 1) / columns, leastLines, mostLines);
    Node* dialog = find("dialog");
    dialog->setSize({dialog->size().width, around + static_cast<float>(lines) * (cell.height + gap)});
    find<TableView>("gains")->setSource(
        {.count = [this] { return melting_.gains.size(); },
         .fill = [this](Node& thing, std::size_t index) { showReward(*thing.find("thing"), melting_.gains[index]); }},
        cell, static_cast<int>(columns), gap);
}

void FenjiegetView::melt() {
    const auto go = [alive = Ref<FenjiegetView>(this)] {
        if (!alive) return;
        // Copied out first, because the call below must not need the view once it is closed.
        const auto sure = alive->melting_.sure;
        alive->closeSelfView();
        sure();
    };
    if (melting_.doubt.empty()) go();
    else showTips({.richtext = melting_.doubt, .sure = {go}, .cancels = true, .surestr = uiText("SURE")});
}
