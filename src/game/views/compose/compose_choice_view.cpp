// What could become a part of something better.
#include "game/common/rebirth_offer.hpp"
#include "game/manager/view.hpp"
#include "game/screens/compose.hpp"
#include "game/views/compose/compose.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/thing_row.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/workshop.hpp"

namespace {

// Lists the things that can fill one place of the compose screen and hands the chosen one back.
// The caller passes a MaterialWanted; setData stores it and clicks a tab, which makes showPage
// copy that kind's things into shown_ for the list. A tap on a row ends in take, which closes the
// view and calls the caller's done.
class CompseChooseView : public BaseView {
public:
    void init() override;

private:
    void setData(const MaterialWanted& wanted);
    void showPage(craft::Kind kind);
    void fill(Node& row, const std::shared_ptr<PackItem>& thing);
    void take(const std::shared_ptr<PackItem>& thing);

    MaterialWanted wanted_;
    PackItems shown_;
    PageButton tabs_;
};

}  // namespace

VIEW(COMPOSELIST, CompseChooseView)

void CompseChooseView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&CompseChooseView::setData);
    for (const int kind : {craft::cards, craft::gear, craft::spiritGear})
        tabs_.addButton(find<Button>(text("tab_", kind)));
    tabs_.setBtnCallBack([this](int page, bool) {
        // The page number is used directly as the kind, so the tabs must be added in the order of
        // the kinds' numbers.
        showPage(static_cast<craft::Kind>(page));
        return true;
    });
    find<TableView>("things")->setList(shown_, [this](Node& row, const auto& one) { fill(row, one); });
}

void CompseChooseView::setData(const MaterialWanted& wanted) {
    wanted_ = wanted;
    for (const int kind : {craft::cards, craft::gear, craft::spiritGear})
        showIf(!wanted.only || wanted.only == kind, *tabs_.button(kind));
    tabs_.initClick(wanted.only ? wanted.only : craft::cards);
}

void CompseChooseView::showPage(craft::Kind kind) {
    // A kind without things yields an empty list here, and the note about nothing appears.
    shown_ = wanted_.things[kind];
    find("nothing")->setVisible(shown_.empty());
    find<TableView>("things")->reload();
}

void CompseChooseView::fill(Node& row, const std::shared_ptr<PackItem>& thing) {
    showThingRow(row, *thing);
    const bool taken =
        std::ranges::any_of(wanted_.chosen, [&](const auto& one) { return one && one->index == thing->index; });
    row.find<Button>("take")->setEnabled(!taken);
    row.find("take")->onTap([this, thing] { take(thing); });
}

void CompseChooseView::take(const std::shared_ptr<PackItem>& thing) {
    // A grown thing is not handed over; its rebirth is offered and the list stays open.
    if (hasGrown(*thing)) return offerRebirth(*this, *thing);
    // Copied out first, so that the call does not depend on a member of a view already closed.
    const auto done = wanted_.done;
    closeSelfView();
    done(thing);
}
