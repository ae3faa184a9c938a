/*
 * Shows one piece in detail, in one of two modes. Opened with a place, it reads the worn piece
 * from the cache and offers change and leafing; opened with a piece alone, it can only be looked
 * at. Whether place_ is set decides between the two, and derived classes supply the sections and
 * say which worn pieces count as neighbours.
 */
#include "game/views/gear/gear_detail_view.hpp"

#include "game/base/colors.hpp"
#include "game/cache/gear_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/gear.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/swipes.hpp"
#include "message/pack.hpp"
#include "message/rules/gear.hpp"

// A piece that changes is shown anew by whoever changed it.
void GearDetailView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&GearDetailView::selectUpdate);
    takes(&GearDetailView::setOnlySee);
    onLeaf(*this, "forge", 30, [this](int way) { leaf(way); });
    // Uses place_ unchecked; show() hides this button whenever there is no place.
    find("Button_change")->onTap([this] { mgr::ViewMgr().showView(view::EQUIPMENT, *place_); });
    hear<PackReply>([this](const auto&) {  // after a lost line
        if (!place_) return;
        if (piece()) selectUpdate(*place_);
        else closeSelfView();
    });
    hear<StoreChanged>([this](const StoreChanged& change) {
        // Closes once something that was worn has changed, whichever place it was in. A piece put
        // into an empty place has no earlier state and leaves the view open.
        if (change.band == ItemBand::wornEquipment && change.before) closeSelfView();
    });
}

void GearDetailView::selectUpdate(const WornPlace& place) {
    place_ = place;
    // With nothing worn there, the place is still taken over but the display is not redrawn.
    if (const auto worn = piece()) show(*worn);
}

void GearDetailView::setOnlySee(const ItemSeen& seen) {
    // Must come before show(), which reads place_ for the buttons and, through add(), for the
    // sections.
    place_.reset();
    show(seen.item);
}

// Null both without a place and when the cache has no piece there, so callers need a single check.
std::shared_ptr<PackItem> GearDetailView::piece() const {
    return place_ ? cache::Equipment().isKey(place_->index()) : nullptr;
}

void GearDetailView::show(const PackItem& piece) {
    ItemLook look = conf::Item().look(piece);
    // Ordinary gear shows its level even at "+0"; spirit gear keeps the badge its look came with.
    if (!isSpiritGear(piece)) look.badge = text("+", piece.property(item_property::STRENGTHEN));
    showItem(*find("Button_frame"), look, [] {});
    showItemName(*find<Label>("Text_piece"), piece);
    find<Image>("halo")->setTint(COLOR(look.quality));
    showStars(*find("Panel_star"), look.quality);
    for (const char* way : {"Button_left", "Button_right", "Button_change"}) find(way)->setVisible(place_.has_value());
    // The old sections go first and the new ones are arranged before scrolling, so each piece
    // starts at the top.
    find<ListView>("ListView")->clear();
    addSections(piece);
    find<ListView>("ListView")->arrange();
    find<ListView>("ListView")->scrollTo(0);
}

void GearDetailView::leaf(int way) {
    if (!place_) return;
    if (const auto next = nextWorn(*place_, way, [this](const PackItem& worn) { return isNeighbour(worn); }))
        selectUpdate(*next);
}

void GearDetailView::grow(int page) {
    // The strengthen screen reads the piece's index without a check, so this may only be called
    // while a worn piece is shown.
    mgr::ViewMgr().showView(view::EQUIPMENT_QH, GrowingItem{piece(), page});
    closeSelfView();
}
