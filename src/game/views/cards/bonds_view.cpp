// The bonds of a card: who belongs to them, what they give, and what it costs to bring the friends together.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/show_effect.hpp"
#include "game/conf/card_growth_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/shared.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/cards/card_sections.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/cards.hpp"
#include "message/rules/growth_tables.hpp"
#include "platform/engine.hpp"
#include "platform/tones.hpp"

namespace {

// Lists the bonds of one card and lets the player activate them. setCard keeps the card and its
// slot, draws its figure and values, and initlistView builds one named row per bond. A press notes
// the bond in pressed_ and sends the request; updateData redraws the rows named in the reply and
// plays the scene for the pressed one. The scene ends in settle, which takes the card anew from
// the pack and shows the change of power that was noted meanwhile.
class PetProAddView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    std::any asSeen() const override { return GrowingItem{card_}; }

private:
    void setCard(const GrowingItem& wish);
    void showCard();
    void initlistView();
    void showBond(Node& row, const BondRow& bond);
    void updateData(const ActivateBondReply& reply);

    // The order matters: initlistView sorts by these values, so ready bonds stand at the top and
    // active ones at the bottom.
    enum State { ready, waiting, active };
    State stateOf(const BondRow& bond) const;
    bool isActive(const BondRow& bond) const;

    void playAction(const BondRow& bond);
    void showNews(Node& over, Point middle, const std::string& bonus);
    void settle();

    std::shared_ptr<PackItem> card_;
    std::int32_t slot_{};     // of the line-up
    std::int32_t pressed_{};  // the bond whose button was pressed last
    // The last change of power heard. settle shows it and then makes both equal, so that unequal
    // values mean a change not yet shown.
    std::int64_t powerBefore_{}, powerNow_{};
};

using namespace action;

bool isCard(ItemId id) { return conf::Item().getType(id) == pack_type::SPRITE; }
// Anything that isn't a card gives false, even if it lies in the pack. A bond with such a member
// therefore can't be ready through stateOf.
bool hasCome(ItemId id) { return isCard(id) && cache::Pack().gettjListItemByid(id); }

}  // namespace

VIEW(PET_ADD_VIEW, PetProAddView)

void PetProAddView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CLICK_TO_CENTER;
    addSelfView();
    takes(&PetProAddView::setCard);
    find("outside")->onTap([this] { onCloseSelfView(); });
    find("Button_1")->onTap([this] { onCloseSelfView(); });
    constexpr std::int32_t rules = 33;
    find("Button_2")->onTap([] { showRules(rules); });

    hear(&PetProAddView::updateData);
    hear<CardBondsReply>([this](const auto&) {  // after a lost line
        if (card_) initlistView();
    });
    // Power is only noted here. It is shown in settle, when the scene has played out and no longer
    // covers the view.
    hear<PropertyChanged>([this](const PropertyChanged& changed) {
        if (changed.id != property_index::POWER) return;
        powerBefore_ = changed.before;
        powerNow_ = changed.now;
    });
}

void PetProAddView::onCloseSelfView() {
    // The view closes before the guide goes on.
    closeSelfView();
    mgr::Guide().continueGuide__("petproaddview");
}

// --- the card ---

void PetProAddView::setCard(const GrowingItem& wish) {
    // A wish without an item changes nothing, so a card set earlier stays. Other views may pass
    // such a wish when they have no card at hand.
    if (!wish.item) return;
    card_ = wish.item;
    slot_ = static_cast<std::int32_t>(card_->property(item_property::TEAM_SLOT));
    // Keeps the picture's number between 1 and 8: a quality of 0 gives 1, and 9 gives 8.
    const std::int32_t quality = std::clamp(conf::Item().getItemQuality(card_->mId), 1, 8);
    find<Image>("landscape")->setPicture(text("background:card-", quality, "?size=640x560"));
    showItemName(*find<Label>("Text_1"), *card_);
    Node* ground = find("Panel_2");
    ground->removeChildren();
    ground->add<StandingFigure>(card_->mId, card_->propertys, 165)->setPosition({ground->size().width / 2, 18});
    showCard();
    initlistView();
}

void PetProAddView::showCard() {
    showValues(*this, *card_,
               {property_index::POWER, property_index::MAX_HP, property_index::ATK, property_index::DEF});
}

// --- the bonds ---

bool PetProAddView::isActive(const BondRow& bond) const { return G_isJiHuo(bond.id, card_->mId, slot_); }

// An active bond is active whatever it costs. Otherwise it is ready only if the gold suffices and
// all members have come: a price of 500 against 499 gold is still waiting. A bond without a cost
// has the price 0.
PetProAddView::State PetProAddView::stateOf(const BondRow& bond) const {
    if (isActive(bond)) return active;
    const std::int64_t price = bond.cost.empty() ? 0 : bond.cost[0].value;
    const bool paid = price <= cache::Fortune().getMoneyByType(money::gold);
    return paid && std::ranges::all_of(bond.effect_ids, hasCome) ? ready : waiting;
}

void PetProAddView::initlistView() {
    std::vector<std::pair<State, const BondRow*>> bonds;
    for (const std::int32_t id : conf::Item().getIntimacyID(card_->mId))
        if (const BondRow* bond = conf::CardIntimacy().getIntimacy(id)) bonds.emplace_back(stateOf(*bond), bond);
    // By state, and within a state by id. Active 3, waiting 7, ready 9 and ready 4 come out as 4,
    // 9, 7, 3.
    std::ranges::sort(bonds, {}, [](const auto& one) { return std::pair(one.first, one.second->id); });

    auto* list = find<ListView>("ListView_1");
    list->clear();
    for (const auto& [state, bond] : bonds) {
        Node* row = addCopy(*find("Panel_Clone"), *list);
        // updateData finds the row again by this name, so the two must be built alike.
        row->setName(text("bond_", bond->id));
        showBond(*row, *bond);
    }
    find("none")->setVisible(bonds.empty());
}

void PetProAddView::showBond(Node& row, const BondRow& bond) {
    // Of the three marks below exactly one is shown: the seal when active, the second when all
    // have come, the text when someone is missing. The price plays no part in this, unlike in
    // stateOf.
    const bool isOn = isActive(bond), together = std::ranges::all_of(bond.effect_ids, hasCome);
    row.find<Label>("Text_name1_33")->setText(bond.name);
    row.find<Label>("Text_name1_33_0")->setText(bond.plus);
    showIf(isOn, *row.find("seal"));
    showIf(!isOn && together, *row.find("Image_bg_1"));
    showIf(!isOn && !together, *row.find("Text_name1_33_1_0"));

    // The text for those still missing differs when the bond holds anything other than cards.
    const bool friends = std::ranges::all_of(bond.effect_ids, isCard);
    row.find<Label>("Text_name1_33_1_0")->setText(uiText(friends ? "RES_TEAM_5" : "BOND_WEAR"));

    const Property price = bond.cost.empty() ? Property{money::gold, 0} : bond.cost[0];
    row.find<Image>("money")->setPicture(text("money:", price.type, "?size=26"));
    row.find<Label>("Text_name3")->setText(toText(price.value));
    auto* button = row.find<Button>("Button_Using_12");
    button->setTitle(uiText(isOn ? "BOND_ACTIVE" : "RES_TEAM_6"));
    button->setEnabled(!isOn && together);
    // The id is copied, as the press comes long after this call. pressed_ is set before the
    // request, so that the reply finds it and plays the scene.
    button->onTap([this, id = bond.id] {
        pressed_ = id;
        proxy::pack().send_103101({card_->mId, id});
    });

    Node &members = *row.find("members"), &model = *row.find("Button_frame_18_10");
    // Goes through a copy of the children, because removing one changes the list being walked. The
    // model stays, since the copies below are made from it.
    for (const auto& old : Children(members.children()))
        if (old.get() != &model) old->remove();
    for (const ItemId member : bond.effect_ids) {
        ItemLook look = conf::Item().look(member);
        // In an active bond nobody is grey, even a member who is no longer in the pack.
        look.grey = !isOn && !hasCome(member);
        look.caption = conf::Item().getName(member);
        showItem(*addCopy(model, members), look,
                 [member] { mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = member, .suipian = true}); });
    }
}

// --- friends find each other ---

void PetProAddView::updateData(const ActivateBondReply& reply) {
    // A reply for another card is left aside; the view may have been given a new one since the
    // request.
    if (!card_ || reply.mid != card_->mId) return;
    for (const auto& [id, state] : reply.activeMap) {
        const BondRow* bond = conf::CardIntimacy().getIntimacy(id);
        Node* row = find<ListView>("ListView_1")->inner()->child(text("bond_", id));
        if (!bond || !row) continue;
        showBond(*row, *bond);
        // The row is redrawn first, so it already shows its new state when the scene clears. Other
        // bonds in the reply are redrawn without a scene.
        if (id == pressed_) playAction(*bond);
    }
}

// They come from all sides, and where they meet it flashes.
void PetProAddView::playAction(const BondRow& bond) {
    // The times hang together: the faces wait 0.4 seconds and travel 0.2, so they meet at 0.6,
    // which is when the flash comes. settle follows 1.4 later, at 2.0. Whoever changes wait or way
    // must change flash with them.
    constexpr float apart = 200, wait = 0.4F, way = 0.2F, flash = 0.6F;
    // uncover follows in settle. The sequence on dusk has to reach that step, or the view stays
    // covered.
    cover();
    auto* dusk = add<ColorLayer>(tone::black, 199.0F);
    dusk->setCascades(false);
    dusk->setSize(size());
    dusk->setDepth(1000);
    const Point middle{size().width / 2, size().height * 0.6F};
    const Point from[] = {{-apart, 0}, {apart, 0}, {0, apart}, {0, -apart}};
    std::size_t place = 0;
    PackItems friends{card_};
    // Members that aren't cards don't take part. The friends are made from their id alone, without
    // properties, while the player's own card brings its real ones.
    for (const ItemId member : bond.effect_ids)
        if (isCard(member)) friends.push_back(std::make_shared<PackItem>(PackItem{.mId = member}));
    for (const auto& one : friends) {
        // There are four sides to come from, so the card itself and at most three friends are
        // shown; the rest of a larger bond is left out.
        if (place == std::size(from)) break;
        auto* face = dusk->add<Node>();
        face->setSize({100, 100});
        face->setAnchor({0.5F, 0.5F});
        face->setPosition(middle + from[place++]);
        showItem(*face, conf::Item().look(one->mId, 0, one->propertys));
        face->run(sequence(delay(wait), moveTo(way, middle, sineIn), removeSelf()));
    }
    // The bonus is copied because showNews runs later, when the reference to the bond isn't relied
    // on any more. dusk is alive in that call, since it runs this very sequence and removes itself
    // only as the last step.
    dusk->run(sequence(delay(flash), call([this, dusk, middle, bonus = bond.plus] { showNews(*dusk, middle, bonus); }),
                       delay(1.4F), call([this] { settle(); }), removeSelf()));
}

void PetProAddView::showNews(Node& over, Point middle, const std::string& bonus) {
    mgr::Sound().playQianghua();
    auto* place = over.add<Node>();
    place->setPosition(middle);
    showEffect(*place, "404804");
    auto* banner = over.add<Image>("theme:strip");
    banner->fit({560, 120});
    banner->setPosition(middle - Point{0, 150});
    // The halves come from the two sides and stop at 224 and 336, evenly around 280, the middle of
    // the 560 wide banner. The bonus appears after 0.5 seconds, just as they arrive.
    const auto slide = [&](const std::string& word, float fromX, float toX) {
        auto* half = banner->add<Image>(text("word:", word, "?size=52"));
        half->setPosition({fromX, 78});
        half->run(moveTo(0.5F, {toX, 78}, sineOut));
    };
    slide("羁绊", 120, 224);
    slide("激活", 440, 336);
    auto* words = banner->add<Label>(bonus, TextStyle{.size = 30, .color = tone::good, .outline = 1});
    words->setPosition({280, 28});
    words->setVisible(false);
    words->run(sequence(delay(0.5F), show()));
}

void PetProAddView::settle() {
    uncover();
    // Looks the card up by its index, so that the values below are the present ones. If the pack
    // no longer has it, the former card stays.
    if (const auto now = cache::Pack().isKey(pack_type::SPRITE, card_->index)) card_ = now;
    showCard();
    if (powerNow_ != powerBefore_) G_PowerChange({powerBefore_, powerNow_});
    // Without this the same change would be shown again after the next bond. After 1000 to 1200
    // both hold 1200, and only a new change sets them apart.
    powerBefore_ = powerNow_;
}
