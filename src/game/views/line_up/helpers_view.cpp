// The helpers: they don't fight, but their friends in the line-up know that they are there.
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/gates.hpp"
#include "game/common/main_pages.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/partners.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/pack.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/growth.hpp"
#include "message/worn.hpp"
#include "platform/tones.hpp"

namespace {

// Shows the fighters of the line-up in their battle cells, each with a count of its ties, and the
// helper slots beside them. A redraw starts in updateUi, which sorts the bag's cards into helpers_
// by slot; showing a slot and answering a tap on it both read that map, so it has to be filled
// first. A tap leads to the choice of a helper or, if the slot is taken, to that card's details.
// When a helper has been placed, the page is redrawn and a banner floats up for every bond the
// newcomer has with a fighter.
class CardFriendView : public BaseView {
public:
    void init() override;
    void updateUi() override;  // from the bag

private:
    void showFighters();
    void showHelper(std::int32_t slot);
    void touchHelper(std::int32_t slot);
    void updateInfo(const HelperPlaced& placed);
    void addBanner(const std::string& friendsName, const std::string& tie, std::size_t place);

    std::map<std::int32_t, std::shared_ptr<PackItem>> helpers_;  // by slot
};

// Slots count from 1 and the table from 0, so slot 1 reads entry 0. A slot below 1 must not be
// passed in.
std::int64_t slotOpensAt(std::int32_t slot) { return constant("xhb_hole_lev")[slot - 1].integer(); }

}  // namespace

VIEW(CRADFRIEND, CardFriendView)

ENTRANCE(CRADFRIEND,
         {.admits = [] { return !closedUntil(slotOpensAt(1)); }, .below = main_page::lineUp, .isOver = true})

void CardFriendView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    // The slot is captured by value, because the tap comes long after the loop variable is gone.
    for (std::int32_t slot = 1; slot <= lineUpPlaces; ++slot)
        find(text("helper_", slot))->find("frame")->onTap([this, slot] { touchHelper(slot); });
    hear(&CardFriendView::updateInfo);
    redrawOn<ItemsPushed, PackReply>();
    updateUi();
}

void CardFriendView::updateUi() {
    // Emptied first, or a card that has left its slot would still be shown there. A card whose
    // slot property is 0 is no helper and stays out; should two cards name the same slot, the
    // later one in the bag's order is kept.
    helpers_.clear();
    for (const auto& [index, card] : cache::Pack().getTypePackInfo(pack_type::SPRITE))
        if (const std::int64_t slot = card->property(item_property::HELPER_SLOT); slot > 0)
            helpers_[static_cast<std::int32_t>(slot)] = card;
    showFighters();
    for (std::int32_t slot = 1; slot <= lineUpPlaces; ++slot) showHelper(slot);
    find<Label>("Text_power")->setText(G_FormatPower(cache::Player().getPower()));
}

// --- the line-up, as it stands in battle ---

void CardFriendView::showFighters() {
    constexpr int width = 128;
    // All cells are hidden first and the taken ones shown again below, so a cell that its fighter
    // has left does not keep his picture.
    for (std::int32_t cell = 1; cell <= lineUpPlaces; ++cell)
        find(text("cell_", cell))->find("fighter")->setVisible(false);
    int ties = 0;
    for (const auto& card : cache::Pack().getEquipCards()) {
        // The clamp keeps the node name valid: a card with cell 0 lands in cell_1, and one beyond
        // lineUpPlaces in the last cell.
        const std::int64_t cell = std::clamp<std::int64_t>(card->property(item_property::GRID_CELL), 1, lineUpPlaces);
        Node* place = find(text("cell_", cell))->find("fighter");
        place->setVisible(true);
        // The node outlives the redraw, so without this the figures would pile up on each other.
        place->find("figure")->removeChildren();
        place->find("figure")->add<StandingFigure>(card->mId, card->propertys, width);
        showItemName(*place->find<Label>("name"), *card);
        place->find("seven")->setVisible(conf::Item().getItemConf(card->mId)->zhuan > 0);
        const int own = G_CountQM(card->mId);
        place->find<Label>("ties")->setText(toText(own));
        ties += own;
    }
    find<Label>("Text_ties")->setText(toText(ties));
}

// --- the helpers beside it ---

void CardFriendView::showHelper(std::int32_t slot) {
    Node& place = *find(text("helper_", slot));
    const auto found = helpers_.find(slot);
    // Borrowed from helpers_, which keeps the card alive; the map must not change before this
    // method ends.
    const PackItem* card = found == helpers_.end() ? nullptr : found->second.get();
    const bool open = cache::Player().getLevel() >= slotOpensAt(slot);
    // A closed slot takes no touches, which is why touchHelper does not ask about the level again.
    place.find("frame")->setTouchable(open);
    place.find<Image>("place")->setPicture(open ? "theme:slot?size=88" : "theme:slot-locked?size=88");
    place.find<Label>("lock")->setText(open ? "" : uiText("RES_GG_11", {slotOpensAt(slot)}));
    place.find("card")->setVisible(card != nullptr);
    place.find("plate")->setVisible(card != nullptr);

    Node* plus = place.find("plus");
    plus->setVisible(open && !card && G_CheckFriend());
    // The blink is started once and runs on through later redraws, even while the plus is hidden.
    // Starting it each time would stack the fades.
    if (!plus->acting()) plus->run(action::forever(action::sequence(action::fadeOut(0.5F), action::fadeIn(0.5F))));
    if (!card) return;
    ItemLook look = conf::Item().look(*card);
    look.still = true;
    look.badge = text("Lv.", levelOf(*card));
    showItem(*place.find("card"), look);
    showItemName(*place.find<Label>("name"), *card);
}

// An empty slot opens the list to choose from and passes the slot along; a taken one opens the
// details as a list of a single card, at page 1.
void CardFriendView::touchHelper(std::int32_t slot) {
    const auto found = helpers_.find(slot);
    if (found == helpers_.end()) mgr::ViewMgr().showView(view::CRADFRIEND_LIAS, HelperWanted{slot});
    else mgr::ViewMgr().showView(view::PETDETAIL, CardsToRead{{found->second}, 1, true});
}

// --- somebody has come: his friends are told ---

void CardFriendView::updateInfo(const HelperPlaced& placed) {
    updateUi();
    const auto helper = cache::Pack().getItemByIndex(placed.card);
    // The bag has the last word: if the card is gone or holds no helper slot there, no banner is
    // shown.
    if (!helper || helper->property(item_property::HELPER_SLOT) <= 0) return;
    // Counted across all fighters, not per fighter, so that the banners of different friends get
    // different heights.
    std::size_t shown = 0;
    for (const auto& card : cache::Pack().getEquipCards())
        for (const std::string& tie : bondsThrough(card->mId, helper->mId))
            addBanner(conf::Item().getName(card->mId), tie, shown++);
}

void CardFriendView::addBanner(const std::string& friendsName, const std::string& tie, std::size_t place) {
    using namespace action;
    // Offsets from the middle of the page: the first banner at 0, the second 50 up, the third 50
    // down. A banner is 40 high, so neighbours keep a gap of 10. From the seventh on the middle is
    // used again.
    constexpr float heights[] = {0, 50, -50, 100, -100, 150};
    constexpr float size = 30;
    auto* banner = add<Image>("theme:strip");
    banner->fit({500, 40});
    banner
        ->add<RichText>(
            std::vector<RichText::Run>{{.text = text("[", friendsName, "]"), .color = tone::gold, .size = size},
                                       {.text = uiText("RES_GG_14"), .color = tone::white, .size = size},
                                       {.text = text("[", tie, "]"), .color = tone::gold, .size = size},
                                       {.text = uiText("RES_GG_15"), .color = tone::white, .size = size}})
        ->setPosition({250, 20});
    banner->setPosition(
        {this->size().width / 2, this->size().height / 2 + (place < std::size(heights) ? heights[place] : 0)});
    banner->setOpacity(0);
    // Rising takes 1 second and the fade-in half of it; after another half second the banner
    // removes itself, 1.5 seconds in all.
    banner->run(sequence(spawn(fadeIn(0.5F), moveBy(1, {0, 100})), delay(0.5F), removeSelf()));
}
