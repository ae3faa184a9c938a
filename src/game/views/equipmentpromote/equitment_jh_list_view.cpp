/*
 * Lets the player tick the spare pieces that a growth step may use up. setData lists those that
 * can be fed to the wanted piece; a tap on a row or on its box goes to tick, which adds or removes
 * the piece. The ticks are written straight into the list behind wanted_.chosen, so closing the
 * view has nothing to hand back.
 */
#include "game/views/equipmentpromote/equitment_jh_list_view.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/views/equipmentpromote/gear_row.hpp"
#include "message/rules/gear.hpp"

VIEW(SELECT_EQUIPMENT, EquitmentJhListView)

void EquitmentJhListView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&EquitmentJhListView::setData);
    table_ = find<TableView>("ListView");
    table_->setSource({.count = [this] { return rows_.size(); },
                       .fill = [this](Node& row, std::size_t index) { fill(row, rows_[index]); }});
    find("Button_sure")->onTap([this] { closeSelfView(); });
}

// The weakest first.
void EquitmentJhListView::setData(const SparesWanted& wanted) {
    wanted_ = wanted;
    rows_.clear();
    for (const auto& [index, thing] : cache::Pack().getTypePackInfo(pack_type::EQUIPMENT))
        if (canFeed(*thing, wanted.piece)) rows_.push_back(thing);
    // Power decides first and mId settles a tie: (10, 7) comes before (10, 9), and both before
    // (12, 1).
    std::ranges::sort(rows_, {},
                      [](const auto& piece) { return std::pair(conf::Item().getPower(*piece), piece->mId); });
    find("Panel_empty")->setVisible(rows_.empty());
    table_->reload();
    showCount();
}

void EquitmentJhListView::showCount() {
    find<Label>("Text_count")->setText(::text(wanted_.chosen->size(), "/", wanted_.most));
}

// Compares the index in the bag, so two pieces with the same mId can be ticked separately.
bool EquitmentJhListView::isChosen(const PackItem& piece) const {
    return std::ranges::any_of(*wanted_.chosen, [&](const auto& one) { return one->index == piece.index; });
}

void EquitmentJhListView::fill(Node& row, const std::shared_ptr<PackItem>& piece) {
    showGearRow(row, *piece);
    auto* box = row.find<CheckBox>("CheckBox");
    box->setChecked(isChosen(*piece));
    // The state reported by the box is ignored, because the chosen list decides.
    box->onChange([this, box, piece](bool) { tick(*box, piece); });
    row.onTap([this, box, piece] { tick(*box, piece); });
}

void EquitmentJhListView::tick(CheckBox& box, const std::shared_ptr<PackItem>& piece) {
    constexpr std::size_t gearText = 1;
    PackItems& chosen = *wanted_.chosen;
    if (isChosen(*piece)) std::erase_if(chosen, [&](const auto& one) { return one->index == piece->index; });
    else if (chosen.size() < wanted_.most) chosen.push_back(piece);
    else G_TipsOfstr(uiTexts("DEVOUR_DEC4")[gearText].text());
    // Sets the box from the list, not from the tap: with 5 of 5 chosen, one more adds nothing and
    // its box goes back to unticked.
    box.setChecked(isChosen(*piece));
    showCount();
}
