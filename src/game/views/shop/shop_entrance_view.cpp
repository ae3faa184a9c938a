// The shopping street: a door for each shop.
#include "game/cache/player_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/shop_doors.hpp"
#include "game/manager/view.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/tavern.hpp"
#include "game/screens/tower.hpp"
#include "game/screens/world_boss.hpp"

namespace {

// Builds one tile per door when it opens and keeps door and tile as pairs, so that a later redraw
// changes just locks and texts. A tap goes through goThrough, and so does a NextStep that names a
// door, after its own check of the level. The doors are rows of the shop configuration, held by
// pointer, so that table must outlive the view.
class ShopEntranceView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;

private:
    void addDoor(const ShopDoor& door);
    void nextStep(const NextStep& step);

    std::vector<std::pair<const ShopDoor*, Node*>> doors_;
};

std::vector<const ShopDoor*> doorsInOrder() {
    std::vector<const ShopDoor*> doors;
    // During review the honour door is left out of the street; the others stay.
    for (const ShopDoor& door : conf::Shop().getEntranceConf())
        if (!inReview() || door.id != ShopDoor::honour) doors.push_back(&door);
    // Stable, so doors with the same sort number keep the order of the table.
    std::ranges::stable_sort(doors, {}, &ShopDoor::sort);
    return doors;
}

// One place decides where a door leads, for taps and for NextStep alike. A new door needs a case
// here, or its tile does nothing when tapped.
void goThrough(const ShopDoor& door) {
    switch (door.id) {
        case ShopDoor::arena: goTo(view::ALTHLETICS_SHOP); break;
        case ShopDoor::guild: goTo(view::GUILD_SHOP); break;
        case ShopDoor::souls: goTo(view::SHOP_SHENHUN); break;
        case ShopDoor::tower: goTo(view::TOWER_SHOP); break;
        case ShopDoor::honour: goTo(view::BOSS_SHOP); break;
        case ShopDoor::tavern: goTo(view::LUCKYDRAW, 2); break;
        case ShopDoor::merit:  // whose screen is open to younger players, too
            if (isAdmitted(ShopDoor::merit)) goTo(view::GUILD_TASK, 3);
            break;
        default: break;  // not in the street
    }
}

}  // namespace

VIEW(SHOP_ENTRANCE, ShopEntranceView)
ENTRANCE(SHOP_ENTRANCE, {.isOver = true})

void ShopEntranceView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    actionType = openWinAction::CLICK_TO_CENTER;
    addSelfView();
    takes(&ShopEntranceView::nextStep);
    for (const ShopDoor* door : doorsInOrder()) addDoor(*door);
    addCopy(*find("lantern"), *find("street"));
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        // Properties change often, but locks are redrawn just for the level and the VIP level. If
        // opening a door came to depend on another property, its id would have to be added here.
        if (change.id == property_index::LV || change.id == property_index::VIPLV) redrawSoon();
    });
    updateUi();
}

void ShopEntranceView::onCloseSelfView() { G_mainView(); }

void ShopEntranceView::addDoor(const ShopDoor& door) {
    Node& tile = *addCopy(*find("door"), *find("street"));
    tile.setName(text("door_", door.id));
    tile.find<Image>("place")->setPicture(text("background:", door.src, "?size=290x182&seed=", door.id));
    tile.find<Image>("sign")->setPicture(text("sign:", door.id, "?list=shops&size=76"));
    tile.find<Image>("title")->setPicture(text("word:", door.font, "?font=brush&size=38"));
    tile.find<Label>("words")->setText(door.desc);
    // The reference is to the row of the configuration, not to something local to this call, so it
    // still holds when the tap comes.
    tile.onTap([&door] { goThrough(door); });
    doors_.emplace_back(&door, &tile);
}

void ShopEntranceView::updateUi() {
    // Lock and description take turns: a closed door shows the lock, an open one its words. The
    // required level is written either way.
    for (const auto& [door, tile] : doors_) {
        tile->find("lock")->setVisible(!isOpen(*door));
        tile->find("words")->setVisible(isOpen(*door));
        tile->find<Label>("level")->setText(uiText("FUEBN_SUO", {door->limit}));
    }
}

// Who was sent here goes straight on. A VIP level does not help on this way.
void ShopEntranceView::nextStep(const NextStep& step) {
    // step.page is looked up as the id of a door. An unknown one leaves the player in the street,
    // with nothing said.
    const ShopDoor* door = conf::Shop().getEntranceConf().find(step.page);
    if (!door) return;
    // Reaching the limit is enough: with a limit of 30, level 29 is refused and 30 goes on. After
    // a refusal the street stays open.
    if (cache::Player().getLevel() < door->limit) return refuseAt(*door);
    // The main view comes first, so that the shop opens from there and not on top of the street.
    // The door can still be used afterwards, since it belongs to the configuration and not to this
    // view.
    G_mainView();
    goThrough(*door);
}
