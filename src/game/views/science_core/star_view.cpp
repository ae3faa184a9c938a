// The cards of one star: copies fill the slots of a card, one after the other, and then its box can be opened.
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/science_core_cache.hpp"
#include "game/common/attributes.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/science_core.hpp"
#include "game/screens/shared.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/science_core/stars.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/chests.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"
#include "platform/tones.hpp"

namespace {

// show sets the star, its cards and the first of them as chosen; a tap on a cell changes chosen_.
// Both end in updateUi, which draws totals, cells, slots and box from the steps in the cache.
// Requests don't change anything here themselves: the view redraws on CoresChanged and BagChanged.
class DevourView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void show(const StarChosen& chosen);
    void showTotals();
    void showCell(Node& cell, const CoreRow& core);
    void showSlot(Node& slot, int number);
    void showBox();
    void seeBox() const;

    // How far the chosen card has come: slots up to this number are filled, and from core::opened
    // on its box is open. It needs chosen_ to be set.
    std::int32_t step() const { return cache::Science().getallStepOneByMid(chosen_->id); }

    std::int32_t star_{};
    std::vector<const CoreRow*> cores_;
    // Null until a star is shown, and for a star without cards; updateUi and seeBox return early
    // then.
    const CoreRow* chosen_{};
    std::string whyLocked_;
};

VIEW(DEVOUR, DevourView)

constexpr int slots = 4;

void DevourView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    takes(&DevourView::show);
    // show replaces the content of cores_, and updateUi reloads the table to draw it.
    find<TableView>("cores")->setList(cores_, [this](Node& cell, const CoreRow* core) { showCell(cell, *core); });
    find("chest")->onTap([this] { seeBox(); });
    redrawOn<CoresChanged, BagChanged>();
}

void DevourView::show(const StarChosen& chosen) {
    star_ = chosen.star;
    cores_ = coresOf(star_);
    chosen_ = cores_.empty() ? nullptr : cores_.front();
    find<Image>("name")->setPicture(text("word:", starName(star_), "?look=blue&font=brush&size=46"));
    updateUi();
}

void DevourView::updateUi() {
    if (!chosen_) return;
    // Has to be set before the slots are drawn, as showSlot reads it to decide what may be tapped.
    whyLocked_ = whyLocked(star_);
    find("locked")->setVisible(!whyLocked_.empty());
    showText(*this, "why", whyLocked_);
    showTotals();
    find<TableView>("cores")->reload(true);
    const int count = static_cast<int>(chosen_->cons.size());
    // The layout has four slots, and those beyond the card's own number are hidden: with 3 entries
    // in cons, slot_4 goes.
    for (int number = 1; number <= slots; ++number) {
        Node& slot = *find(text("slot_", number));
        showIf(number <= count, slot);
        if (number <= count) showSlot(slot, number);
    }
    showBox();
}

// Adds up the gifts of all the star's cards at their present steps, not just of the chosen one.
void DevourView::showTotals() {
    PropertyMap sums;
    for (const CoreRow* core : cores_)
        for (const auto& [property, value] : giftOf(*core, cache::Science().getallStepOneByMid(core->id)))
            sums[property] += value;
    int place = 0;
    for (const Value& one : uiTexts("KJHX_DEC_3").list()) {
        const auto property = static_cast<std::int32_t>(one[0].integer());
        // Totals are matched by order: the first entry of the text list fills total_1, so the
        // layout needs a node for each entry.
        Node& total = *find(text("total_", ++place));
        total.find<Label>("label")->setText(one[1].text());
        total.find<Label>("value")->setText(text("+", valueIn(sums, property)));
    }
}

void DevourView::showCell(Node& cell, const CoreRow& core) {
    const std::int32_t step = cache::Science().getallStepOneByMid(core.id);
    ItemLook look = conf::Item().look(core.id);
    look.still = true;
    look.grey = step == 0;
    showItem(*cell.find("card"), look);
    // Compares addresses, which works because both point to the same row of the tables.
    cell.find("chosen")->setVisible(&core == chosen_);
    cell.find("done")->setVisible(step >= core::opened);
    const auto pips = cell.find("pips")->children();
    // Pips count from 0 and steps from 1, so a step of 2 lights pips 0 and 1. Pips beyond the
    // card's slots are hidden.
    for (std::size_t pip = 0; pip < pips.size(); ++pip) {
        showIf(pip < core.cons.size(), *pips[pip]);
        // The children of "pips" have to be images, or the cast throws std::bad_cast.
        dynamic_cast<Image&>(*pips[pip])
            .setPicture(static_cast<std::int32_t>(pip) < step ? "theme:dot-on" : "theme:dot-off");
    }
    setBadge(cell, cache::Science().waits(core) ? -1 : 0);
    // The reference leads to a row of the tables and not to the cell, so it stays good when the
    // table reuses the cell.
    cell.onTap([this, &core] {
        chosen_ = &core;
        updateUi();
    });
}

void DevourView::showSlot(Node& slot, int number) {
    const auto place = static_cast<std::size_t>(number - 1);
    // With a step of 2, slots 1 and 2 are filled, slot 3 is next and slot 4 has to wait. In a
    // locked star, or once the box is open, no slot is next.
    const bool isFilled = number <= step(),
               isNext = number == step() + 1 && step() < core::opened && whyLocked_.empty();
    Node& stand = *slot.find("stand");
    stand.removeChildren();
    // The stage this slot asks for; figure, name and hint share it, so that they speak of the same
    // copy.
    const PropertyMap stage{{item_property::STAGE, chosen_->cons[place]}};
    auto* figure = stand.add<StandingFigure>(chosen_->id, stage, 150);
    figure->setOpacity(isFilled ? 255 : 90);
    showItemName(*slot.find<Label>("name"), chosen_->id, stage);

    std::string gift;
    // Each entry holds a property and its value. A line break goes before all but the first, so
    // the text doesn't end in an empty line.
    for (const auto& one : chosen_->property_before[place]) {
        const AttributeLine line = attributeLine(static_cast<std::int32_t>(one[0]), one[1]);
        gift += (gift.empty() ? "" : "\n") + line.name + "+" + line.value;
    }
    slot.find<Label>("gift")->setText(gift);
    slot.find<Label>("gift")->setColor(isFilled ? tone::good : tone::plain);

    Node& plus = *slot.find("plus");
    // Touched only when its state changes, so that a redraw doesn't start the blinking over.
    if (plus.visible() != isNext) {
        plus.setVisible(isNext);
        plus.stopActions();
        if (isNext) plus.run(action::forever(action::sequence(action::fadeIn(0.5F), action::fadeOut(0.5F))));
    }
    slot.find<Label>("hint")->setText(isNext ? uiText("RES_GG_20", {conf::Item().getName(chosen_->id, stage)}) : "");
    // The next slot opens the choice of copies. Another empty one tells why not: the star is
    // locked, or it isn't its turn. A filled one does nothing.
    slot.onTap([this, isNext, isEmpty = number > step()] {
        if (isNext) mgr::ViewMgr().showView(view::DEVOUR_CHOOSE, CoreChosen{chosen_->id});
        else if (isEmpty) G_TipsOfstr(whyLocked_.empty() ? uiText("SCIENCE_IN_TURN") : whyLocked_);
    });
    Node& back = *slot.find("Button_back");
    // Offered on the slot whose number equals the step, so copies come back last first. The
    // request accordingly names the card and no slot.
    back.setVisible(number == step() && whyLocked_.empty());
    back.onTap([this] {
        showTips({.richtext = uiText("RES_GG_27"),
                  .sure = [id = chosen_->id] { request(CoreTakeBackAsk{id}); },
                  .cancels = true});
    });
}

void DevourView::showBox() {
    const bool isOpened = step() >= core::opened;
    find<Image>("box")->setPicture(isOpened ? "road/opened2.png" : "road/chest2.png");
    // The glow depends on isFull and not on the picture, which only tells whether the box has been
    // opened.
    shineBehind(*find("glow"), isFull(*chosen_, step()), 0.55F);
    find<Label>("owner")->setText(uiText("RES_GG_24", {conf::Item().getName(chosen_->id)}));
}

void DevourView::seeBox() const {
    if (!chosen_) return;
    // The card is captured by value, so the claim stays with it even if another is chosen later.
    // Its step is read anew when claiming, not taken from when the box was shown.
    const auto claim = [core = chosen_] {
        if (!isFull(*core, cache::Science().getallStepOneByMid(core->id))) return G_TipsOfstr(uiText("RES_GG_25"));
        showTips(
            {.richtext = uiText("RES_GG_28"), .sure = [id = core->id] { request(CoreBoxAsk{id}); }, .cancels = true});
    };
    mgr::ViewMgr().showView(view::DEVOURREWARD,
                            ChestSeen{step() >= core::opened ? ChestSeen::opened : ChestSeen::waiting, chosen_->award,
                                      uiText("RES_GG_29"), claim});
}

}  // namespace
