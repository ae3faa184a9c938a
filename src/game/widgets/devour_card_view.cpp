/*
 * Lets the player tick things for a step of growth and keeps the choice directly in the list that
 * `chosen` points to. setData() takes the request, fill() sets up a row, and tick() adds or
 * removes a thing and then brings box and count in line with the list. The button has nothing to
 * hand over and only closes the view.
 */
#include "game/widgets/devour_card_view.hpp"

#include "game/common/rebirth_offer.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/cards.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/thing_row.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"

VIEW(PET_COLOR_SELECT, DevourCardView)

void DevourCardView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&DevourCardView::setData);
    find<TableView>("ListView")->setList(wanted_.candidates, [this](Node& row, const auto& one) { fill(row, one); });
    find("Button_sure")->onTap([this] { closeSelfView(); });
}

void DevourCardView::setData(const SparesToGive& wanted) {
    wanted_ = wanted;
    for (const char* part : {"chosen", "Button_sure"}) find(part)->setVisible(!wanted.candidates.empty());
    showIf(wanted.candidates.empty(), *find("Panel_empty"));
    if (!wanted.needed.empty()) find<Label>("why")->setText(wanted.needed);
    find<TableView>("ListView")->reload();
    showCount();
}

void DevourCardView::showCount() {
    find<Label>("Text_count")->setText(text(wanted_.chosen->size(), "/", wanted_.most));
}

bool DevourCardView::isChosen(const PackItem& thing) const {
    // Compared by index and not by pointer, so another PackItem object with the same index still
    // counts as chosen.
    return std::ranges::any_of(*wanted_.chosen, [&](const auto& one) { return one->index == thing.index; });
}

void DevourCardView::fill(Node& row, const std::shared_ptr<PackItem>& thing) {
    showThingRow(row, *thing);
    auto* box = row.find<CheckBox>("CheckBox");
    box->setChecked(isChosen(*thing));
    box->onChange([this, box, thing](bool) { tick(*box, thing); });
    row.onTap([this, box, thing] { tick(*box, thing); });
}

void DevourCardView::tick(CheckBox& box, const std::shared_ptr<PackItem>& thing) {
    PackItems& chosen = *wanted_.chosen;
    const bool isCard = conf::Item().getType(thing->mId) == pack_type::SPRITE;
    // Taking back comes first, so it works with a full list, too. A grown thing then leads to the
    // rebirth offer unless `grownToo` is set, and only after that does the limit count.
    if (isChosen(*thing)) std::erase_if(chosen, [&](const auto& one) { return one->index == thing->index; });
    else if (!wanted_.grownToo && hasGrown(*thing)) offerRebirth(*this, *thing);
    else if (chosen.size() < wanted_.most) chosen.push_back(thing);
    else G_TipsOfstr(uiTexts("DEVOUR_DEC4")[isCard ? 0 : isSpiritGear(*thing) ? 2 : 1].text());
    // Read from the list again, as a refused tick must not stay in the box.
    box.setChecked(isChosen(*thing));
    showCount();
}
