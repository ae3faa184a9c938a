// Two line-ups side by side.
#include "game/base/colors.hpp"
#include "game/common/format.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/line_up.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/property_index.hpp"
#include "platform/layout.hpp"

namespace {

// The comparison arrives through compare(), which init() registers as the receiver. It is kept in
// compared_ because closing the view and opening a line-up need parts of it later. Both sides go
// through the same showSide(), each with its own column.
class AthleticsCompareView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void compare(const Compared& compared);
    void showSide(Node& column, const TeamSide& side);
    void seeLineUp(const TeamSide& side, std::int32_t card);  // 0: the first

    Compared compared_;
};

// A level below 1 is shown as 1.
std::int64_t levelOf(const TeamCard& card) {
    return std::max<std::int64_t>(1, valueIn(card.propertys, property_index::LV));
}

// Cards count as fighters when their team slot is above 0. They keep the order of tarCards, and
// showSide() takes the first of them as the leader.
std::vector<TeamCard> fightersOf(const TeamSide& side) {
    std::vector<TeamCard> fighters;
    for (const TeamCard& card : side.tarCards)
        if (valueIn(card.propertys, item_property::TEAM_SLOT) > 0) fighters.push_back(card);
    return fighters;
}

// A side has no face but that of its first fighter.
void showLeader(Node& place, const TeamCard& card) {
    // An earlier comparison may have left its figure here.
    place.removeChildren();
    const auto figure =
        std::make_shared<StandingFigure>(card.mId, card.propertys, static_cast<int>(place.size().width));
    figure->setPosition({place.size().width / 2, 0});
    place.addChild(figure);
}

}  // namespace

VIEW(ATHLETICS_COMPARE, AthleticsCompareView)

void AthleticsCompareView::init() {
    showtype = view_show_type::TOP;
    ShowAll = true;
    addSelfView();
    takes(&AthleticsCompareView::compare);
}

void AthleticsCompareView::onCloseSelfView() {
    // Copied before the view closes, so that the call does not depend on what closing does to
    // compared_. It runs last, when this view is already out of the way.
    const auto then = compared_.then;
    closeSelfView();
    if (then) then();
}

void AthleticsCompareView::compare(const Compared& compared) {
    // Stored first, because the tap handlers set up below reach it through seeLineUp().
    compared_ = compared;
    showSide(*find("left"), compared_.left);
    showSide(*find("right"), compared_.right);
}

void AthleticsCompareView::showSide(Node& column, const TeamSide& side) {
    column.find<Label>("name")->setText(side.tarName);
    column.find<Label>("level")->setText(text("Lv.", side.tarLvl));
    column.find<Label>("power")->setText(G_FormatPower(side.tarPower));
    // front() must not be called on an empty list, so a side without cards shows 0.
    column.find<Label>("strike")->setText(
        toText(side.tarCards.empty() ? 0 : valueIn(side.tarCards.front().propertys, property_index::FIRST_STRIKE)));
    const std::vector<TeamCard> fighters = fightersOf(side);
    if (!fighters.empty()) showLeader(*column.find("leader"), fighters.front());
    // The handlers hold a copy of the side: they run after this call has ended, when the reference
    // may no longer be valid.
    column.find("leader")->onTap([this, side] { seeLineUp(side, 0); });
    column.find("nobody")->setVisible(fighters.empty());
    std::size_t place = 0;
    for (const auto& row : column.find("fighters")->children()) {
        // The number of rows is given by the layout. With 3 fighters and 6 rows the first three
        // are filled and the rest hidden; fighters beyond the last row are not shown.
        const bool filled = place < fighters.size();
        row->setVisible(filled);
        if (!filled) continue;
        const TeamCard& card = fighters[place++];
        const ItemRow* item = conf::Item().getItemConf(card.mId);
        ItemLook look = conf::Item().look(card.mId, 0, card.propertys);
        row->find<Label>("grown")->setText(text("Lv.", levelOf(card)));
        look.still = true;
        showItem(*row->find("picture"), look);
        // A card without a configuration row gives null here and simply goes without the mark.
        row->find("turned")->setVisible(item && item->zhuan > 0);
        showItemName(*row->find<Label>("fighter"), card.mId, card.propertys);
        // The card's own index is passed on, not its place among the rows, as the cards that do
        // not fight were left out of these.
        row->find("view")->onTap([this, side, slot = card.index] { seeLineUp(side, slot); });
    }
}

void AthleticsCompareView::seeLineUp(const TeamSide& side, std::int32_t card) {
    // In a comparison from the arena it is the right side that is opened as the arena's; the left
    // one is told apart by its roleId.
    const bool ofArena = compared_.ofArena && side.roleId == compared_.right.roleId;
    goTo(view::OTHER_VIEW, TeamSeen{side, card, compared_.acrossServers, ofArena});
}
