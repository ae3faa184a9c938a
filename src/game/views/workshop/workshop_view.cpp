// The workshop: a door to each of its crafts.
#include "game/common/bag_checks.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/workshop_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/compose.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/workshop.hpp"
#include "game/views/workshop/workshop.hpp"
#include "game/widgets/badge.hpp"

namespace {

// Each configured craft gets a door, and a tap on it leads to enter(), as does a NextStep from
// elsewhere. Composing has a screen of its own; the other crafts share FENJIE_TOP and are told
// apart by the CraftPage sent along.
class FeiJieMainView : public BaseView {
public:
    void init() override;

private:
    void enter(std::int32_t craft);
    void nextStep(const NextStep& step);
};

}  // namespace

VIEW(FENJIE_MAIN, FeiJieMainView)
ENTRANCE(FENJIE_MAIN, {.isOver = true})

void FeiJieMainView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CLICK_TO_CENTER;
    addSelfView();
    takes(&FeiJieMainView::nextStep);
    // Doors are numbered by their place in the configuration, while pictures, title and target
    // follow row.id, so the rows can be reordered freely. The layout needs a craft_N for each row,
    // since the result of find() is dereferenced.
    int place = 0;
    for (const CraftRow& row : conf::Fenjie().getTitleConf()) {
        Node& door = *find(text("craft_", ++place));
        door.find<Image>("sign")->setPicture(text("sign:", row.id, "?list=crafts&size=92"));
        door.find<Image>("title")->setPicture(text(
            "word:", uiTexts("WORKSHOP_CRAFTS")[static_cast<std::size_t>(row.id - 1)].text(), "?font=brush&size=44"));
        door.find<Label>("words")->setText(row.dec);
        door.onTap([this, craft = row.id] { enter(craft); });
        // The badge is a plain dot for -1 and absent for 0.
        if (row.id == CraftRow::composing) setBadge(door, G_IsCompose() ? -1 : 0);
    }
}

void FeiJieMainView::enter(std::int32_t craft) {
    const bool isEntered = craft == CraftRow::composing
                               ? goTo(view::COMPOSE)
                               : goTo(view::FENJIE_TOP, CraftPage{static_cast<craft::Kind>(craft)});
    // Closes only when the other screen was really entered; a player who is turned away stays
    // here.
    if (isEntered) closeSelfView();
}

void FeiJieMainView::nextStep(const NextStep& step) {
    // A page outside the range of crafts is ignored and the doors stay open.
    if (step.page >= craft::cards && step.page <= CraftRow::composing) enter(step.page);
}
