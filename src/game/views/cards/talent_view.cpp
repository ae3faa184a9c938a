// A talent that wakes in a card by its spirit gear: that it has woken, or which pieces it takes and where one is got.
#include "game/base/colors.hpp"
#include "game/common/trimmed.hpp"
#include "game/conf/gear_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/pack.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/way_rows.hpp"

namespace {

class PetSpecialView : public BaseView {
public:
    void init() override;

private:
    void setData(const SpiritTalents& talents);

    WayRows ways_;
};

// The last one that the tables know.
const SpiritTalentRow* talentOf(ItemId card) {
    // Ids without a row are passed over: of 11, 12 and 13 with no row for 13, the row of 12 is
    // returned. It stays null when no id has one.
    const SpiritTalentRow* last = nullptr;
    for (const std::int32_t id : conf::Item().getLingTiId(card))
        if (const SpiritTalentRow* row = conf::EquipmentJh().getneed_ids(id)) last = row;
    return last;
}

}  // namespace

VIEW(PETSPECIALVIEW, PetSpecialView)

void PetSpecialView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    takes(&PetSpecialView::setData);
}

void PetSpecialView::setData(const SpiritTalents& talents) {
    const SpiritTalentRow* talent = talentOf(talents.card.mId);
    // A wanted item of 0 means the talent has woken. Otherwise it is the piece whose ways are to
    // be shown.
    const bool wakes = talents.wanted == 0;
    // With no talent to explain, the plain tips of the wanted piece take the place of this view.
    if (!talent && !wakes) {
        mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = talents.wanted, .formation = true});
        return closeSelfView();
    }
    // The layout holds a panel for either case, so the parts are looked up inside the chosen one.
    Node* panel = find(wakes ? "Image_bg" : "Image_bg_2");
    panel->setVisible(true);
    panel->find("Button_close")->onTap([this] { closeSelfView(); });
    panel->find("rays")->setVisible(wakes);
    // Can be null here only when the talent has woken. The panel then opens without pieces or
    // words.
    if (talent) {
        for (const ItemId id : talent->need_ids) {
            ItemLook look = conf::Item().look(id);
            look.caption = conf::Item().getName(id);
            // The pieces are held still while the talent has yet to wake.
            look.still = !wakes;
            showItem(*addCopy(*panel->find("piece"), *panel->find("Panel_zb")), look);
        }
        auto* words = panel->find<Label>("Text_desc");
        words->setText(trimmed(talent->dec) + uiText("JIHHUOHL"));
        words->setColor(COLOR_TEXT(9));
    }
    if (wakes) return;
    const std::size_t ways = ways_.show(*find<ListView>("ListView"), talents.wanted, [this] { closeSelfView(); });
    // The part around the list is hidden when no way to the piece was found.
    showIf(ways > 0, *find("ways"));
}
