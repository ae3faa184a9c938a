/*
 * Shows the talent that a card leads to, as the pieces it needs and a line of text. The wanted id
 * in the data handed to setData decides the look: zero is the awakening, with rays and live
 * pieces, while another id gives still pieces and the ways to get that item. Where there is
 * neither a talent nor an awakening, plain item tips take the place of this view.
 */
#include "game/views/promote/pet_special_view.hpp"

#include "game/base/colors.hpp"
#include "game/conf/gear_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/pack.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"

VIEW(PETSPECIALVIEW, PetSpecialView)

namespace {

// The last one that the tables know.
const SpiritTalentRow* talentOf(ItemId card) {
    // Ids without a row are passed over: of the ids a, b and c, where only a and b have a row,
    // that of b comes back. Null if none has one.
    const SpiritTalentRow* last = nullptr;
    for (const std::int32_t id : conf::Item().getLingTiId(card))
        if (const SpiritTalentRow* row = conf::EquipmentJh().getneed_ids(id)) last = row;
    return last;
}

std::string trimmed(const std::string& words) {
    // Only leading spaces go. A text of nothing but spaces becomes empty, where substr would throw
    // on npos.
    const std::size_t from = words.find_first_not_of(' ');
    return from == words.npos ? "" : words.substr(from);
}

}  // namespace

void PetSpecialView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    takes(&PetSpecialView::setData);
}

void PetSpecialView::setData(const SpiritTalents& talents) {
    const SpiritTalentRow* talent = talentOf(talents.card.mId);
    const bool wakes = talents.wanted == 0;
    // An awakening without a talent goes on and shows the rays alone, which is why talent is
    // tested again below.
    if (!talent && !wakes) {
        mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = talents.wanted, .formation = true});
        return closeSelfView();
    }
    find("rays")->setVisible(wakes);
    find("Image_6")->setVisible(!wakes);
    if (talent) {
        for (const ItemId id : talent->need_ids) {
            ItemLook look = conf::Item().look(id);
            look.caption = conf::Item().getName(id);
            look.still = !wakes;
            showItem(*addCopy(*find("piece"), *find("Panel_zb")), look);
        }
        find<Label>("Text_desc")->setText(trimmed(talent->dec) + uiText(wakes ? "TEAM_AWAKE" : "JIHHUOHL"));
        find<Label>("Text_desc")->setColor(COLOR_TEXT(9));
    }
    if (!wakes) ways_.show(*find<ListView>("ListView"), talents.wanted, [this] { closeSelfView(); });
}
