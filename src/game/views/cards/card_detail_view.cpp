// A card from all sides: in a place that suits it, with the forms that it can still take, and all that can be said of
// it. Leafs through a list of cards.
#include "game/base/player_events.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/helper.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/partners.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/cards/card_sections.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/swipes.hpp"
#include "message/cards.hpp"
#include "message/pack.hpp"
#include "message/rules/growth.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"

namespace {

// Shows one card of a list with its figure, coming forms, values, skills, talents and bonds. Both
// ways of opening it, setCards and setSeen, fill cards_ and end in select, which may ask for
// details and draws at once from what is known. updateSecond later fills in values and skills when
// the reply belongs to the card on show. updateUi exchanges the cards for their present state, and
// own_ and grows_ decide what is refreshed and offered. The buttons lead on to other views, and
// most of those ways close this one.
class PetDetailView : public BaseView {
public:
    void init() override;
    void updateUi() override;  // the line-up has changed

private:
    void setCards(const CardsToRead& wish);
    void setSeen(const ItemSeen& seen);

    void select(int place, bool asks = true);
    void turn(int by);
    void updateSecond(const CardDetailReply& reply);
    std::shared_ptr<PackItem> card() const;

    void showFigure(const PackItem& card);
    void showForms(const PackItem& card);
    void showSections(const PackItem& card);

    void grow(int page, const char* tooLow, const char* guide);
    void learn();
    void replace();
    void takeOff();

    PackItems cards_;
    // Counts from 1, as the wishes do that open the view; card() takes the one off.
    int place_{1};
    bool own_{true};     // otherwise it is another player's
    bool grows_{true};   // here: otherwise it is only read about
    // May belong to a card that was left meanwhile, so its index has to be compared before it is
    // used.
    CardDetail detail_;  // the latest
    Ref<ScollLayer> swipe_;
};

using namespace item_property;

constexpr float ground = 128;  // where they stand

}  // namespace

VIEW(PETDETAIL, PetDetailView)

void PetDetailView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&PetDetailView::setCards);
    takes(&PetDetailView::setSeen);

    // The buttons do nothing while details are still being asked for, so quick presses don't pile
    // up requests. Swipes call turn directly.
    const auto leaf = [this](int by) {
        if (!mgr::NetMgr().isAsked<CardDetailAsk>()) turn(by);
    };
    find("previous")->onTap([leaf] { leaf(-1); });
    find("next")->onTap([leaf] { leaf(1); });
    swipe_ = add<ScollLayer>(
        Swipe{.area = find("Image_35")->worldBox(), .left = [this] { turn(-1); }, .right = [this] { turn(1); }});
    find("Button_change")->onTap([this] { replace(); });
    find("Button_change_0")->onTap([this] { takeOff(); });
    find("Button_5")->onTap([this] { grow(1, "COLORTOOLOWER2", "petdetailview3"); });
    find("Button_5_0")->onTap([this] { grow(2, "", "petdetailview5"); });
    find("train")->onTap([this] { learn(); });
    // Without a card the wish goes out empty, and the view of the bonds then sets nothing.
    find("friends")->onTap([this] { mgr::ViewMgr().showView(view::PET_ADD_VIEW, GrowingItem{card()}); });
    find("way")->onTap([this] {
        if (card()) goTo(view::PETHELPERVIEW, WhereToGet{.id = card()->mId});
    });

    hear(&PetDetailView::updateSecond);
    hear<ActivateBondReply>([this](const auto&) {
        if (card()) showBonds(*find("bonds"), *card());
    });
    redrawOn<ItemsPushed, PackReply>();  // the latter after a lost line
    // The exchange that replace starts for a helper is done with this reply, and the view closes
    // then.
    hear<HelperReply>([this](const auto&) { closeSelfView(); });
}

// --- what it was opened with ---

void PetDetailView::setCards(const CardsToRead& wish) {
    cards_ = wish.cards;
    grows_ = !wish.helping;
    find("Button_change_0")->setVisible(grows_);  // a helper can only be exchanged
    select(wish.place);
}

void PetDetailView::setSeen(const ItemSeen& seen) {
    // Makes a copy of its own, so the item that was shown elsewhere isn't shared with this view.
    cards_ = {std::make_shared<PackItem>(seen.item)};
    grows_ = false;
    own_ = seen.own;
    for (const char* button : {"previous", "next", "Button_change", "Button_change_0"}) find(button)->setVisible(false);
    // A single card has nothing to leaf through, so the swipe area goes with the buttons. The Ref
    // is tested since it may be gone already.
    if (swipe_) swipe_->remove();
    // Details are asked for only if the card is the player's own.
    select(1, seen.own);
    showIf(true, *find("way"));
}

// Each as it has become, or whoever stands in its place of the line-up now.
void PetDetailView::updateUi() {
    // Another player's card isn't to be replaced from the player's own pack.
    if (!own_) return;
    for (auto& card : cards_) {
        const std::int64_t place = card->property(TEAM_SLOT);
        // A card in the line-up is looked up by its slot, so after an exchange the newcomer
        // appears here. Others are found by their index. If neither finds anything, the old card
        // stays.
        if (const auto now = place > 0 ? cache::Pack().cardAt(place) : cache::Pack().getItemByIndex(card->index))
            card = now;
    }
    select(place_);
}

// --- leafing ---

std::shared_ptr<PackItem> PetDetailView::card() const {
    // A place of 0 becomes a huge number in this cast and fails the check below, as does each
    // place in an empty list. Both give null, which callers have to expect.
    const auto at = static_cast<std::size_t>(place_ - 1);
    return at < cards_.size() ? cards_[at] : nullptr;
}

void PetDetailView::turn(int by) {
    const int count = static_cast<int>(cards_.size());
    // Goes round at both ends. Of five cards, one back from the first is (0 - 1 + 5) % 5 + 1 = 5,
    // and one on from the fifth is (4 + 1 + 5) % 5 + 1 = 1. Adding count keeps the remainder from
    // going negative.
    if (count > 0) select((place_ - 1 + by + count) % count + 1);
}

void PetDetailView::select(int place, bool asks) {
    // The place is kept even if no card stands there; then nothing is asked or drawn.
    place_ = place;
    const std::shared_ptr<PackItem> shown = card();
    if (!shown) return;
    if (asks) proxy::pack().reqDetailed(shown->index);
    showFigure(*shown);
    showForms(*shown);
    showSections(*shown);
}

// Also of a card that the player has left meanwhile: its own follows.
void PetDetailView::updateSecond(const CardDetailReply& reply) {
    // Kept before the check, so that showSections can use it when the player leafs back to that
    // card.
    detail_ = reply.itemInfo;
    const std::shared_ptr<PackItem> shown = card();
    if (!shown || shown->index != detail_.index) return;
    // The new properties go into a copy, because the item itself is shared with cards_ and perhaps
    // with others.
    PackItem now = *shown;
    now.propertys = detail_.propertys;
    showValues(*find("Panel_1"), now);
    showSkills(*find("skills"), now, &detail_);
}

// --- its figure ---

void PetDetailView::showFigure(const PackItem& card) {
    const ItemConf& items = conf::Item();
    const std::int32_t quality = std::clamp(items.getItemQuality(card.mId), 1, 8);
    find<Image>("landscape")->setPicture(text("background:card-", quality, "?size=640x560"));
    showItemName(*find<Label>("Text_name"), card);
    showStars(*find("Panel_star_1"), quality);
}

// The form it has, and behind it on the road those to come. The next one is near when ten steps are done.
void PetDetailView::showForms(const PackItem& card) {
    Node* road = find("figures");
    road->removeChildren();
    const float width = road->size().width;
    const std::int64_t stage = card.property(STAGE);
    int ahead = 0;
    for (std::int64_t next = stage + 1; next <= stage + 2; ++next) {
        const std::string name = conf::Item().getName(card.mId, {{STAGE, next}});
        // Ends at the first form that is out of reach or has no name. With a limit of 5, a card at
        // stage 3 shows stage 4 but not 5.
        if (next >= conf::Item().getCardMaxjie(card.mId) || name.empty()) break;
        // Only the very next form can be near. It is drawn at full opacity and in its own colour,
        // the others pale.
        const bool near = next == stage + 1 && card.property(EVOLUTION) >= 10;
        // Counts the form and places it in one step. On a road of 600 the first stands at 372 and
        // the second at 504.
        const float x = width * (++ahead == 1 ? 0.62F : 0.84F);
        auto* form = road->add<StandingFigure>(card.mId, PropertyMap{{STAGE, next}}, 130);
        form->setPosition({x, ground + 42});
        form->setOpacity(near ? 255 : 110);
        const std::string stageName = conf::Item().getJieName(card.mId, static_cast<int>(next) + 1);
        const Color tone = near ? Color{255, 150, 255} : tone::plain;
        auto* label = road->add<Label>(text(name, "\n(", stageName, ")"),
                                       TextStyle{.size = 19, .color = tone, .outline = 1, .align = Align::centre});
        label->setPosition({x, ground + 14});
    }
    find("Image_37")->setVisible(ahead == 2);
    // Comes after the loop because its place depends on whether any form lies ahead: a third of
    // the way along if so, otherwise in the middle. The light follows it.
    auto* own = road->add<StandingFigure>(card.mId, card.propertys, 270);
    own->setPosition({width * (ahead ? 0.33F : 0.5F), ground - 10});
    find("light")->setPosition({own->position().x, ground + 130});
}

// --- what can be said ---

void PetDetailView::showSections(const PackItem& card) {
    const ItemConf& items = conf::Item();
    const std::int32_t quality = items.getItemQuality(card.mId);
    find<Label>("Text_104")->setText(items.getPosDec(card.mId));
    showValues(*find("Panel_1"), card);
    const CanUp can = G_isCanUp(card);
    setBadge(*find("Button_5"), can.lv_is ? -1 : 0);
    setBadge(*find("Button_5_0"), can.color_is ? -1 : 0);
    // Index and id must both match before the details count as this card's. Otherwise the skills
    // are drawn without them until updateSecond brings the right ones.
    const bool known = detail_.index == card.index && detail_.mId == card.mId;
    showSkills(*find("skills"), card, known ? &detail_ : nullptr);
    showIf(grows_, *find("growth"));
    // Training is offered only from the quality learnsFrom upwards, and only if the card can grow
    // here.
    showIf(grows_ && quality >= learnsFrom, *find("train"));
    showIf(grows_, *find("friends"));
    showTalents(*find("talents"), card);
    showBonds(*find("bonds"), card);
    showSpirits(*find("spirits"), card);
}

// --- what can be done ---

void PetDetailView::grow(int page, const char* tooLow, const char* guide) {
    const std::shared_ptr<PackItem> shown = card();
    if (!shown) return;
    // The quality is tested first, then whether the card stands in the line-up; either one ends
    // the attempt with a message and leaves the view open.
    if (conf::Item().getItemQuality(shown->mId) < growsFrom) return G_TipsForColorEnough(*tooLow ? uiText(tooLow) : "");
    if (shown->property(TEAM_SLOT) <= 0) return print("没有出战数据");
    // The view closes, and the guide goes on, only once goTo has said yes. If it refuses, the
    // player stays with the card.
    if (!goTo(view::PROMOTE_LV, GrowingItem{shown, page})) return;
    closeSelfView();
    mgr::Guide().continueGuide__(guide);
}

void PetDetailView::learn() {
    // The whole list goes along with the place, so the next view opens at the same card.
    mgr::ViewMgr().showView(view::PETSKILL, CardsToRead{cards_, place_});
    closeSelfView();
    mgr::Guide().continueGuide__("petdetailview4");
}

void PetDetailView::replace() {
    const std::shared_ptr<PackItem> shown = card();
    // A helper's slot comes before the line-up: a card that has one is exchanged among helpers,
    // any other through the list for its team slot. Without a card the slot is 0 and nothing
    // opens.
    if (const auto slot = shown ? static_cast<std::int32_t>(shown->property(HELPER_SLOT)) : 0; slot > 0)
        mgr::ViewMgr().showView(view::CRADFRIEND_LIAS, HelperWanted{slot});
    else if (shown)
        goTo(view::BATTLE_LIST,
             CardWanted{PlaceCardAsk::replace, static_cast<std::int32_t>(shown->property(TEAM_SLOT))});
}

void PetDetailView::takeOff() {
    const std::shared_ptr<PackItem> shown = card();
    if (!shown) return;
    // The request names the cell as well as the card. The view doesn't wait for the answer but
    // closes right after sending.
    proxy::card().reqBattle({.toIndex = static_cast<std::int32_t>(shown->property(GRID_CELL)),
                             .index = shown->index,
                             .mid = shown->mId,
                             .opType = PlaceCardAsk::leave});
    mgr::Guide().continueGuide__("petdetailview");
    closeSelfView();
}
