/*
 * Runs the line-up page: it keeps the cards, decides which one is in front and redraws when news
 * comes in. Two countings meet here: a slot is a place in the team and may be empty, while a page
 * is a position in cards_, counted from 1 without gaps; pageOf and slot() translate between them.
 * News mostly ends in updateUi, which reads the cards afresh, rebuilds the figures if needed and
 * turns to a valid page. From there turnTo, select and showCard pass control on to the drawing of
 * the fighter, as does a swipe, which enters at select.
 */
#include "game/views/line_up/line_up_view.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/title_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/proxy/title_proxy.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/gear.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/orchard.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/runes.hpp"
#include "game/widgets/fighter.hpp"
#include "game/widgets/slot_head.hpp"
#include "message/awakening.hpp"
#include "message/pack.hpp"
#include "message/rules/constants.hpp"
#include "message/worn.hpp"

VIEW(FORMATION, FormationView)

namespace {

using namespace item_property;

}  // namespace

void FormationView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    takes(&FormationView::showSlot);
    takes(&FormationView::goOn);

    for (int slot = 1; slot <= lineUpPlaces; ++slot)
        find(text("head_", slot))->find("head")->onTap([this, slot] { touchHead(slot); });
    for (std::int32_t part = 1; part <= wornParts; ++part)
        find(text("frame_", part))->find("part")->onTap([this, part] { touchGear(part); });

    // Wraps a button so that it does nothing while nobody is shown. The actions given to it rely
    // on this and use card() unchecked, so a new button that needs a fighter should go through
    // here, too.
    const auto opens = [this](const char* button, auto open) {
        find(button)->onTap([this, open] {
            if (card()) open();
        });
    };
    find("Button_grid")->onTap([] { mgr::ViewMgr().showView(view::CHANGE_FORMATION); });
    opens("Button_title", [this] { mgr::ViewMgr().showView(view::HONORVIEW, TitlePlace{slot()}); });
    opens("bonds", [this] { mgr::ViewMgr().showView(view::PET_ADD_VIEW, GrowingItem{card()}); });
    for (const char* button : {"values", "Button_values"})
        opens(button, [this] { mgr::ViewMgr().showView(view::PET_PEO_VALUE, ItemSeen{*card(), true}); });
    opens("Button_awaken", [this] { awaken(); });
    opens("Button_runes", [this] { goTo(view::WORN, LineUpSlot{slot()}); });
    opens("Button_orchard", [this] { goTo(view::FRUIT_COMPOSE_PAGE, Orchard{slot()}); });
    opens("Button_helpers", [] { goTo(view::CRADFRIEND); });
    opens("Button_wear", [this] { wearBest(); });
    opens("Button_strengthen", [this] { strengthening_.start(slot()); });
    opens("Button_learn", [this] { learnAll(); });
    find("Button_masters")->onTap([this] { showMasters(!find("masters")->visible()); });
    find("Button_master")->onTap([this] { openMasters(1); });
    find("Button_gems")->onTap([this] { openMasters(MasterPage::gems); });

    hearNews();
    updateUi();
    slideIn();
    ask([] { proxy::Title().reqTitle1(); });
    askAgain([this] {
        if (card()) proxy::pack().reqDetailed(card()->index);
    });
}

void FormationView::slideIn() {
    find("heads")->slideIn({0, 80}, 0.3F, 0.05F);
    find("panel")->slideIn({0, -300}, 0.25F, 0.08F);
    for (std::int32_t part = 1; part <= wornParts; ++part) {
        // The frames stand in pairs: parts 1 and 2 are row 0, parts 3 and 4 row 1. Odd parts come
        // from the left, even ones from the right, and each row takes 0.05 seconds longer than the
        // one above, so part 3 needs 0.30.
        const int row = (part - 1) / 2;
        find(text("frame_", part))
            ->slideIn({part % 2 ? -200.0F : 200.0F, 0}, 0.25F + 0.05F * static_cast<float>(row), 0.1F);
    }
}

void FormationView::hearNews() {
    // Gathers over several changes until the next ItemsPushed uses it up; a change of materials
    // alone does not count.
    hear<StoreChanged>([this](const StoreChanged& change) { gearChanged_ |= change.band != ItemBand::materials; });
    hear<ItemsPushed>([this](const auto&) {
        const std::int32_t placed = proxy::card().returnToindx();
        // The exchange stands first so that the flag is cleared in any case. If gear was changed
        // by the push, the noted place is not taken over and the page stays where it is.
        if (!std::exchange(gearChanged_, false) && placed > 0) placed_ = placed;
        // The place is used up here; otherwise the next push would turn the page to it once more.
        proxy::card().setToindx(-1);
        redrawSoon();
    });
    redrawOn<PackReply>();  // after a lost line
    redrawOn<MoneyChanged>();
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        if (change.id == property_index::LV) redrawSoon();
        if (change.id == property_index::TITLE_RED) showTitles();
    });
    hear<BagChanged>([this](const BagChanged& change) {  // with another stage come other skills
        const auto stageOf = [](const auto& one) { return one ? one->property(item_property::STAGE) : 0; };
        // A missing card counts as stage 0, so one that is new in the bag is handled like a
        // changed one. With detail_ emptied, the next showCard finds no match and asks for the
        // details again.
        if (change.now && change.now->index == detail_.index && stageOf(change.before) != stageOf(change.now))
            detail_ = {};
    });
    hear<CardDetailReply>([this](const CardDetailReply& reply) {
        if (!card() || reply.itemInfo.index != card()->index) return;  // other screens ask, too
        detail_ = reply.itemInfo;
        showRaise();
        showMarks();
    });
    redrawOn<ActivateBondReply, CardBondsReply, AwakeningPush, FillHoleReply, AwakenReply>();
    hear<RaiseSkillReply>([this](const auto&) {
        if (card()) proxy::pack().reqDetailed(card()->index);
    });
    hear<StrengthenReply>([this](const StrengthenReply& reply) { strengthening_.go(reply); });
    hear<Refused<StrengthenReply>>([this](const auto&) { strengthening_.stop(); });
    hear<ConnectionTrouble>([this](const auto&) { strengthening_.stop(); });
    hear(&FormationView::showTalents);
    hear<TitlesChanged>([this](const auto&) { showTitles(); });
}

// A card that has just come to its place is shown; what the player changes otherwise leaves the page as it is.
void FormationView::updateUi() {
    // Has to come first, since pageOf searches cards_.
    cards_ = cache::Pack().lineUp();
    // If the card is not in the line-up yet, placed_ is kept and tried again at the next redraw.
    if (const int page = pageOf(placed_)) {
        page_ = page;
        placed_ = 0;
    }
    for (int slot = 1; slot <= lineUpPlaces; ++slot) {
        const int page = pageOf(slot);
        showHead(*find(text("head_", slot)), slot,
                 page > 0 ? cards_[static_cast<std::size_t>(page - 1)].get() : nullptr);
    }
    const std::int64_t level = cache::Player().getLevel();
    find("Button_runes")->setVisible(level >= gate("runes").integer());
    find("Button_orchard")->setVisible(level >= gate("orchard").integer());
    // The pages must exist before turnTo moves to one of them. turnTo also corrects page_ when
    // there are fewer cards than before.
    showPages();
    turnTo(page_);
}

// --- as others open it ---

void FormationView::showSlot(const LineUpSlot& wish) {
    // A wish for an empty slot leaves the page as it is.
    if (const int page = pageOf(wish.slot)) turnTo(page);
}

void FormationView::goOn(const NextStep& step) {
    after(0.13, [this, step] {
        // Asked after the wait, because the line-up may have changed meanwhile.
        if (!card()) return;
        if (step.page < 1) mgr::ViewMgr().showView(view::PETDETAIL, CardsToRead{cards_, page_});
        else goTo(view::PROMOTE_LV, GrowingItem{card(), std::min(step.page, 2)});
    });
}

// --- who is shown ---

std::shared_ptr<PackItem> FormationView::card() const {
    // With page_ at 0 the cast would give a huge number, which the check below turns into nobody,
    // as it does for page 1 of an empty line-up.
    const auto at = static_cast<std::size_t>(page_ - 1);
    return at < cards_.size() ? cards_[at] : nullptr;
}

// 0 means that nobody is shown; callers use it as "no slot".
std::int32_t FormationView::slot() const { return card() ? static_cast<std::int32_t>(card()->property(TEAM_SLOT)) : 0; }

// With cards in slots 1, 3 and 4, slot 3 is on page 2 and slot 2 gives 0.
int FormationView::pageOf(std::int32_t slot) const {
    const auto found = std::ranges::find(cards_, slot, [](const auto& card) { return card->property(TEAM_SLOT); });
    return found == cards_.end() ? 0 : static_cast<int>(found - cards_.begin()) + 1;
}

void FormationView::turnTo(int page) {
    // The inner max keeps the upper bound at 1 for an empty line-up, as clamp needs bounds in
    // order. With three cards, page 5 becomes 3.
    select(std::clamp(page, 1, std::max(1, static_cast<int>(cards_.size()))));
    auto* pages = find<PageView>("pages");
    // The widget counts from 0. page_ is already set by select, so the scroll handler finds
    // nothing new when the widget arrives there and does not select a second time.
    if (static_cast<int>(pages->page()) + 1 != page_) pages->showPage(static_cast<std::size_t>(page_ - 1));
}

void FormationView::select(int page) {
    const bool turned = std::exchange(page_, page) != page;
    for (int slot = 1; slot <= lineUpPlaces; ++slot) setChosen(*find(text("head_", slot)), slot == this->slot());
    // The light is removed when it has passed, so children on the plate mean that one is still
    // running, and quick leafing does not pile them up.
    if (turned && !find("plate_light")->children().size()) {
        Node* plate = find("plate_light");
        showEffect(*plate, light, lightPasses)->onComplete([plate] { plate->removeChildren(); });
    }
    // Also when the page has not turned, because the card's data may be new.
    showCard();
}

void FormationView::touchHead(int slot) {
    // Three cases: a taken slot turns to its fighter, an open empty one offers cards for it, and a
    // closed one does nothing.
    if (const int page = pageOf(slot)) {
        turnTo(page);
        if (const ItemRow* row = conf::Item().getItemConf(card()->mId); row && row->sound) G_PlaySoundByid(row->sound);
    } else if (isOpenSlot(slot)) {
        mgr::ViewMgr().showView(view::BATTLE_LIST, CardWanted{PlaceCardAsk::enterSlot, slot});
        mgr::Guide().continueGuide__("battlehead");
    }
}

// Made anew only when others stand there, so that a page turns on smoothly while things change.
void FormationView::showPages() {
    std::vector<std::pair<ItemId, std::int64_t>> figures;
    for (const auto& card : cards_) figures.emplace_back(card->mId, card->property(STAGE));
    // exchange hands back the old list while figures_ takes the new one, so both are compared and
    // the new one is already kept.
    if (std::exchange(figures_, figures) == figures) return;
    auto* pages = find<PageView>("pages");
    // The handler is taken off while the pages are rebuilt and put back once the right one is
    // shown; otherwise the passing page numbers could reach select and change page_.
    pages->onScroll({});
    pages->clearPages();
    for (const auto& card : cards_)
        addFighter(*pages, card->mId, card->propertys)->onTap([this] {
            mgr::ViewMgr().showView(view::PETDETAIL, CardsToRead{cards_, page_});
            mgr::Guide().continueGuide__("formationview2");
        });
    pages->showPage(static_cast<std::size_t>(page_ - 1), 0);
    pages->onScroll([this, pages] {  // as soon as the finger lets go
        if (const int page = static_cast<int>(pages->page()) + 1; page != page_) select(page);
    });
}
