/*
 * Hosts two pages on which one card at a time grows, the card being known by its index in the
 * pack. Tabs, swipes, replies and pack changes lead to updateUi, which checks that the card is
 * still among the growing ones and has the current page draw it. updateUi does nothing while a
 * show plays or the page awaits an answer, so the picture does not change underneath. A page calls
 * play for its show; when that ends the page drops its choice, is drawn anew and only then gets
 * its callback.
 */
#include "game/views/cards/growth_view.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/bone_load_mgr.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/gear.hpp"
#include "game/views/cards/evolution_page.hpp"
#include "game/views/cards/level_page.hpp"
#include "game/widgets/fighter.hpp"
#include "game/widgets/swipes.hpp"
#include "message/pack.hpp"
#include "message/rules/growth.hpp"

VIEW(PROMOTE_LV, SpirteLvUpView)

namespace {

// The cards in the line-up whose quality is at least growsFrom. Checks of whether a card may be
// shown go through this list.
PackItems growing() {
    PackItems cards = cache::Pack().getEquipCards();
    std::erase_if(cards, [](const auto& card) { return conf::Item().getItemQuality(card->mId) < growsFrom; });
    return cards;
}

}  // namespace

// Both are defined here because the header only declares CardPage, and destroying the page
// pointers needs the whole type.
SpirteLvUpView::SpirteLvUpView() = default;
SpirteLvUpView::~SpirteLvUpView() = default;

void SpirteLvUpView::init() {
    showtype = view_show_type::UI;
    withHead = true;
    addSelfView();
    takes(&SpirteLvUpView::setData);
    // The order gives the page numbers: page() looks up page_ - 1. The pages must be there before
    // a tab is clicked, since openPage uses them.
    pages_.push_back(std::make_unique<LevelPage>(*this));
    pages_.push_back(std::make_unique<EvolutionPage>(*this));
    for (const char* tab : {"Button_growth_1", "Button_growth_2"}) tabs_.addButton(find<Button>(tab));
    tabs_.setBtnCallBack([this](int number, bool) { return openPage(number); });
    onLeaf(*this, "Panel_2", 10, [this](int way) { leaf(way); });
    find("Button_back")->onTouch([this](TouchPhase phase, const Touch&) {
        if (phase == TouchPhase::began) takeBack();
    });

    redrawOn<ItemsPushed>();
    hear<MoneyChanged>([this](const auto& changed) {
        if (changed.type == money::gold) redrawSoon();
    });
    // updateUi drops redraws while a page is asking, so a refusal calls for a new one.
    redrawOn<PackReply, Refused<LevelUpReply>, Refused<EvolveReply>>();
    hear<CardRebirthReply>([this](const auto& reply) { follow(reply.index); });
    hear<CopiesBackReply>([this](const auto& reply) { follow(reply.index); });
    hear<ViewGone>([this](const ViewGone& gone) {
        for (const ViewName* choice : {&view::PET_COLOR_SELECT, &view::SELECT_EQUIPMENT, &view::ONEKEYLVUP})
            if (*gone.name == *choice) redrawSoon();
    });
    // Only the latest change is kept until tellPower fetches it after the show; an untold earlier
    // one is overwritten.
    hear<PropertyChanged>([this](const PropertyChanged& changed) {
        if (changed.id == property_index::POWER) power_ = {changed.before, changed.now};
    });
    tabs_.initClick(1);
    constexpr std::int32_t newForm = 404813;
    after(0.1, [] { mgr::BoneLoad().addLoad(newForm); });
}

void SpirteLvUpView::setData(const GrowingItem& wanted) {
    const PackItems cards = growing();
    // Without a card, or with one that may not grow, the view closes before anything is selected.
    if (!wanted.item || !std::ranges::count(cards, wanted.item->index, &PackItem::index)) {
        print("没有出战数据");
        return closeSelfView();
    }
    select(wanted.item->index);
    // A page number outside the range is pulled to the nearest page: 0 opens the first, 5 the
    // second.
    tabs_.initClick(std::clamp(wanted.page, 1, 2));
}

std::shared_ptr<PackItem> SpirteLvUpView::card() const { return cache::Pack().isKey(pack_type::SPRITE, index_); }

CardPage& SpirteLvUpView::page() const { return *pages_[static_cast<std::size_t>(page_ - 1)]; }

bool SpirteLvUpView::openPage(int number) {
    if (playing_) return false;
    // The old page must drop its choice before page_ changes, because page() goes by that number.
    page().leave();
    page_ = number;
    updateUi();
    if (number == 2) mgr::Guide().continueGuide__("spirtelvupview3");
    return true;
}

// The card that was shown can have left the line-up meanwhile.
void SpirteLvUpView::updateUi() {
    if (playing_ || page().isAsking()) return;
    const PackItems cards = growing();
    // Falls back to the first card that remains, or to index 0 if none does.
    if (!std::ranges::count(cards, index_, &PackItem::index)) index_ = cards.empty() ? 0 : cards.front()->index;
    const auto shown = card();
    find("Panel_card")->setVisible(shown != nullptr);
    find("Panel_nobody")->setVisible(shown == nullptr);
    showPlace(*find("Image_bg"), shown ? conf::Item().getItemQuality(shown->mId) : 1);
    if (!shown) return;

    // At evolution 9 the tab still reads PROMOTE_JIN, from 10 on PROMOTE_TU.
    const bool breaksThrough = shown->property(item_property::EVOLUTION) >= 10;
    find<Button>("Button_growth_2")->setTitle(uiText(breaksThrough ? "PROMOTE_TU" : "PROMOTE_JIN"));
    for (const auto& one : pages_) find(one->panel())->setVisible(one.get() == &page());
    page().show(*shown);
}

// --- leafing ---

void SpirteLvUpView::select(std::int32_t index) {
    page().leave();
    index_ = index;
    updateUi();
}

// To a card that was taken back elsewhere.
void SpirteLvUpView::follow(std::int32_t index) {
    if (!playing_ && std::ranges::count(growing(), index, &PackItem::index)) select(index);
}

void SpirteLvUpView::leaf(int by) {
    const PackItems cards = growing();
    if (playing_ || page().isAsking() || cards.empty()) return;
    const auto at = std::ranges::find(cards, index_, &PackItem::index) - cards.begin(), count = std::ssize(cards);
    // Adding the count keeps a step back from going below zero: with 4 cards, place 0 and -1 give
    // 3, while place 3 and +1 give 0.
    select(cards[static_cast<std::size_t>((at + by + count) % count)]->index);
}

// --- shows ---

// In a light of their own: the place around the card grows dark.
void SpirteLvUpView::play(float seconds, std::function<void()> then) {
    constexpr float dusk = 150, change = 0.25F;
    playing_ = true;
    // Covers for a second longer than the show, so that uncover() below ends it.
    cover(seconds + 1);
    // The three steps fill the show exactly: for 3 seconds 0.25 to darken, 2.5 to stay and 0.25 to
    // clear. The show must therefore last at least half a second.
    find("dusk")->run(
        action::sequence(action::fadeTo(change, dusk), action::delay(seconds - 2 * change), action::fadeTo(change, 0)));
    run(action::sequence(action::delay(seconds), action::call([this, then = std::move(then)] {
                             // The flag must fall first, or updateUi would return at once.
                             playing_ = false;
                             uncover();
                             page().leave();
                             updateUi();
                             then();
                         })));
}

void SpirteLvUpView::tellPower() {
    // Taking the change out leaves an empty one behind, so a second call says nothing.
    const PowerChange change = std::exchange(power_, {});
    if (change.before != change.after) G_PowerChange(change);
}

// --- away ---

void SpirteLvUpView::takeBack() {
    const auto shown = card();
    if (!shown) return;
    // The index is noted before the view closes, for the jump afterwards.
    const Rebirth thing{Rebirth::card, shown->index};
    closeSelfView();
    G_GoTuihua(thing);
}

void SpirteLvUpView::onCloseSelfView() {
    mgr::Guide().continueGuide__("spirtelvupview2");
    closeSelfView();
}
