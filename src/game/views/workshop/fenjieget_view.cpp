#include "game/views/workshop/fenjieget_view.hpp"

#include "game/common/tips.hpp"
#include "game/widgets/item_cell.hpp"

VIEW(FENJIE_WILLGET, FenjiegetView)

void FenjiegetView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&FenjiegetView::setData);
    find<TableView>("gains")->setSource(
        {.count = [this] { return melting_.gains.size(); },
         .fill = [this](Node& cell, std::size_t index) { showReward(*cell.find("thing"), melting_.gains[index]); }});
    find("cancel")->onTap([this] { closeSelfView(); });
    find("sure")->onTap([this] { melt(); });
}

void FenjiegetView::setData(const Melting& melting) {
    melting_ = melting;
    melting_.gains = merged(melting.gains);
    find("nothing")->setVisible(melting.gains.empty());
    find<TableView>("gains")->reload();
}

void FenjiegetView::melt() {
    const auto go = [alive = Ref<FenjiegetView>(this)] {
        if (!alive) return;
        const auto sure = alive->melting_.sure;
        alive->closeSelfView();
        sure();
    };
    if (melting_.doubt.empty()) go();
    else showTips({.richtext = melting_.doubt, .sure = {go}, .cancels = true, .surestr = uiText("SURE")});
}
