// What the furnace will give: the last chance to think better of it.
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/screens/workshop.hpp"
#include "game/views/workshop/workshop.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"

namespace {

// Holds a copy of the Melting it was opened with and lists the merged gains. Closing with cancel
// sends nothing; sure goes through melt, which runs the callback directly or, when a doubt text
// came along, after a further question.
class FenjiegetView : public BaseView {
public:
    void init() override;

private:
    void setData(const Melting& melting);
    void showGains();
    void melt();

    Melting melting_;
};

}  // namespace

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
    showIf(melting.gains.empty(), *find("nothing"));
    showGains();
}

void FenjiegetView::showGains() {
    constexpr Size cell{136, 142};
    constexpr float gap = 4;
    constexpr std::size_t most = 4;
    // No gains still ask for one column, 2 gains stand in 2 columns, and 6 fill one row of 4 and
    // start a second.
    const std::size_t columns = std::clamp(melting_.gains.size(), std::size_t{1}, most);
    find<TableView>("gains")->setSource(
        {.count = [this] { return melting_.gains.size(); },
         .fill = [this](Node& thing, std::size_t index) { showReward(*thing.find("thing"), melting_.gains[index]); }},
        cell, static_cast<int>(columns), gap);
}

void FenjiegetView::melt() {
    const auto go = whileOpen([this] {
        // Taken out of melting_ before closing, because that member belongs to the view and the
        // callback must outlast it.
        const auto sure = melting_.sure;
        closeSelfView();
        sure();
    });
    if (melting_.doubt.empty()) go();
    else showTips({.richtext = melting_.doubt, .sure = go, .cancels = true, .surestr = uiText("SURE")});
}
