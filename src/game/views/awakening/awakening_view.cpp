// A place of the line-up awakens: whoever stands there, the four holes of its level, and what all that gives.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/bag_checks.hpp"
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "game/common/item_details.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/awakening_proxy.hpp"
#include "game/screens/awakening.hpp"
#include "game/screens/pack.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/awakening/gifts.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/pack.hpp"
#include "message/rules/awakening.hpp"
#include "platform/tones.hpp"

namespace {

// setData takes the card and asks for the state of its place; setSvrData keeps the answer and
// draws from it. Later replies and store changes go through the same drawing methods, so nothing
// about holes or prices is drawn before the first answer.
class JueXingMian : public BaseView {
public:
    void init() override;
    void updateUi() override;  // holes and price, as the stores have it
    std::any asSeen() const override;

private:
    void setData(const CardToAwaken& wish);
    void checkget(ItemId fetched);
    void setSvrData(const AwakeningReply& state);

    void showTotals();
    void showNext();
    void showPrice();
    void showHole(std::int32_t hole);
    HoleState stateOf(std::int32_t hole) const;
    void openHole(std::int32_t hole);
    void checkAndOpenByMid(const MaterialAtHand& at);

    void awaken();
    void onFilled(const FillHoleReply& reply);
    void onAwake(const AwakenReply& reply);
    void rise(const Property& gift);

    std::int32_t place() const;

    // Null until setData has run. place() reads through it without a test, so callers make sure of
    // it first.
    std::shared_ptr<PackItem> card_;
    // Empty until the first answer. The handlers that can run earlier test it, while the show
    // methods and stateOf rely on their callers having done so.
    std::optional<AwakeningReply> state_;
    std::int32_t asked_{};  // the hole that is being filled
    ItemId sought_{};       // for that hole, or for the one that it was fetched for
    ItemId pending_{};      // fills its hole as soon as that is known
};

// Each of these needs a node "total_" plus its number in the layout.
constexpr std::int32_t shown[] = {property_index::MAX_HP, property_index::ATK, property_index::DEF};

}  // namespace

VIEW(JX_MAIN, JueXingMian)
ENTRANCE(JX_MAIN, {.admits = [] { return !isClosed("huoban"); }})

void JueXingMian::init() {
    showtype = view_show_type::UI;
    withHead = true;
    addSelfView();
    takes(&JueXingMian::setData);
    find("Button_awaken")->onTap([this] { awaken(); });
    // Stays off until showPrice has a state to judge by, and awaken relies on that.
    find<Button>("Button_awaken")->setEnabled(false);
    find("Button_materials")->onTap([this] {
        if (state_) mgr::ViewMgr().showView(view::JX_CL_SEE, AwakeningLevel{state_->awakenLev});
    });
    find("Button_talents")->onTap([this] {
        if (state_) mgr::ViewMgr().showView(view::JX_TF_OPEN, AwakeningLevel{state_->awakenLev});
    });

    hear(&JueXingMian::checkAndOpenByMid);
    hear(&JueXingMian::setSvrData);
    hear(&JueXingMian::onFilled);
    hear(&JueXingMian::onAwake);
    redrawOn<MaterialReply>();
    // place() needs a card, so nothing is asked before setData has supplied one.
    askAgain([this] {
        if (card_) proxy::Juexing().send_jx(AwakeningAsk{place()});
    });
    redrawOn<StoreChanged, MoneyChanged>();
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        // The level counts because showPrice compares it with limitelv.
        if (change.id == property_index::LV) redrawSoon();
    });
}

// Whoever sets out from a hole, or from what is said of its material, wants to fill it when he comes back.
std::any JueXingMian::asSeen() const {
    const ViewMgr& views = mgr::ViewMgr();
    // With JX_CL open and JX_CL_HC closed, sought_ goes along and setData gets it back as
    // wish.material. With JX_CL_HC open it is 0: that view keeps its own path and announces the
    // material itself when it is done.
    const bool seeks = !views.isOpen(view::JX_CL_HC) && (views.isOpen(view::JX_CL) || views.isOpen(view::PRO_TIPS));
    return CardToAwaken{card_, seeks ? sought_ : 0};
}

std::int32_t JueXingMian::place() const { return static_cast<std::int32_t>(card_->property(item_property::TEAM_SLOT)); }

void JueXingMian::setData(const CardToAwaken& wish) {
    if (!wish.card) return closeSelfView();
    card_ = wish.card;
    // Comes before the request, so that pending_ is set by the time the answer reaches setSvrData.
    if (wish.material) checkget(wish.material);
    showItemName(*find<Label>("Text_name"), *card_);
    constexpr int width = 250;
    // setData can run again on the same view; without this a second figure would be added to the
    // first.
    find("figure")->removeChildren();
    find("figure")->add<StandingFigure>(card_->mId, card_->propertys, width);
    proxy::Juexing().send_jx(AwakeningAsk{place()});
}

// The player has been out for it. Without it he reads again where it is found.
void JueXingMian::checkget(ItemId fetched) {
    // Kept even when the material is still lacking, so that asSeen can hand it on if the player
    // sets out again.
    sought_ = fetched;
    if (cache::Material().getAmount(fetched) <= 0) return G_openItem(fetched);
    pending_ = fetched;
}

void JueXingMian::setSvrData(const AwakeningReply& state) {
    // The holes are judged by place(), which needs the card.
    if (!card_) return;
    state_ = state;
    find<Label>("Text_level")->setText(text(uiText("RES_TEAM_67"), state.awakenLev));
    showTotals();
    showNext();
    updateUi();
    // Emptied before the hole is opened, so the next answer does not open it once more. It comes
    // last because openHole needs state_.
    if (const ItemId material = std::exchange(pending_, 0)) checkAndOpenByMid({material});
}

void JueXingMian::updateUi() {
    if (!state_) return;
    showPrice();
    for (std::int32_t hole = 1; hole <= holesOfLevel; ++hole) showHole(hole);
}

// --- what it gives ---

void JueXingMian::showTotals() {
    const PropertyMap worth = worthOf(*state_);
    for (const std::int32_t property : shown)
        find(text("total_", property))->find<Label>("value")->setText(text("+", valueIn(worth, property)));
}

void JueXingMian::showNext() {
    const AwakeningTables& tables = awakeningTables();
    // Widened before adding, so the sum cannot overflow. No row here means that the top level is
    // reached, and Panel_top takes the place of Panel_next.
    const AwakeningRow* next = tables.levels.find(std::int64_t{state_->awakenLev} + 1);
    const Property* rise = next && next->prop_qd ? &*next->prop_qd : nullptr;
    find<Label>("Text_rise")->setText(rise ? uiText("RES_TEAM_70", {propertyName(rise->type), giftValue(*rise)}) : "");
    std::string talent;
    // Takes the first row in table order whose id lies above the level: at level 4, with rows 5
    // and 10, it is 5. The test for an empty text keeps later rows from replacing it.
    for (const AwakeningTalentRow& row : tables.talents)
        if (row.id > state_->awakenLev && talent.empty())
            talent = uiText("RES_TEAM_71", {row.id}) + giftTexts(row.pro_add, "\n");
    find<Label>("Text_talent")->setText(talent);
    find("Panel_next")->setVisible(next != nullptr);
    find("Panel_top")->setVisible(!next);
}

void JueXingMian::showPrice() {
    const auto& levels = awakeningTables().levels;
    const AwakeningRow* row = levels.find(state_->awakenLev);
    // Price and player limit stand in the row of the present level, not of the next one; the next
    // row only has to exist.
    const bool goesOn = row && levels.find(std::int64_t{state_->awakenLev} + 1);
    // The limit itself is enough: with limitelv 30, level 29 is too early and level 30 is not.
    const bool tooEarly = goesOn && cache::Player().getLevel() < row->limitelv;
    find<Button>("Button_awaken")->setEnabled(goesOn && !tooEarly);
    std::vector<RichText::Run> price;
    if (tooEarly) price = {{.text = uiText("CARD_80", {row->limitelv}), .color = tone::bad, .size = 19, .outline = 1}};
    else if (goesOn) price = costRuns(row->cost_money);
    // At the top level price is still empty, which clears what was written before.
    find<RichText>("Text_price")->setRuns(std::move(price));
}

// --- its holes ---

HoleState JueXingMian::stateOf(std::int32_t hole) const {
    // The order decides: a filled hole stays filled even if more of its material is in the bag,
    // and a material at hand is ready even if another could be made. The hole must exist at this
    // level, since its row is read without a test; showHole makes sure of that first.
    if (isFilled(*state_, place(), hole)) return HoleState::filled;
    const ItemEntry& material = holeAt(state_->awakenLev, hole)->fill_id;
    if (cache::Material().getAmount(material.mId) > 0) return HoleState::ready;
    return G_isCanCompos(material.mId, material.amount) ? HoleState::makeable : HoleState::empty;
}

void JueXingMian::showHole(std::int32_t hole) {
    Node& button = *find(text("hole_", hole));
    const HoleRow* row = holeAt(state_->awakenLev, hole);
    // A level may have fewer holes than holesOfLevel; the buttons left over are hidden.
    button.setVisible(row != nullptr);
    if (!row) return;
    const HoleState state = stateOf(hole);
    ItemLook look = conf::Item().look(row->fill_id.mId);
    look.grey = state != HoleState::filled;
    if (look.grey) look.quality = 1;
    showItem(*button.find("frame"), look, [this, hole] { openHole(hole); });

    constexpr const char* waiting = "404808";
    Node& light = *button.find("light");
    // updateUi runs at many changes. The effect is added only to an empty node, so it neither
    // piles up nor starts afresh while the hole stays ready.
    if (state != HoleState::ready) light.removeChildren();
    else if (light.children().empty()) showEffect(light, waiting, 1)->setScale(1.3F);

    const bool makeable = state == HoleState::makeable;
    button.find("mark")->setVisible(makeable || state == HoleState::empty);
    // Text 0 is for makeable, text 1 for the rest.
    button.find<Label>("state")->setText(uiTexts("JX_4HOLD")[makeable ? 0 : 1].text());
    button.find<Label>("state")->setColor(makeable ? tone::good : tone::soft);
}

void JueXingMian::openHole(std::int32_t hole) {
    // onFilled takes the hole from here, so this must be set before the view that sends the
    // request is opened.
    asked_ = hole;
    sought_ = holeAt(state_->awakenLev, hole)->fill_id.mId;
    mgr::ViewMgr().showView(view::JX_CL, HoleToFill{place(), state_->awakenLev, hole, stateOf(hole)});
}

void JueXingMian::checkAndOpenByMid(const MaterialAtHand& at) {
    // The announcement can come before the state is known; setSvrData then calls this again with
    // the material kept here.
    if (!state_) {
        pending_ = at.material;
        return;
    }
    // The lowest hole that asks for the material is opened, whatever its state. If none asks for
    // it, nothing happens.
    for (std::int32_t hole = 1; hole <= holesOfLevel; ++hole)
        if (const HoleRow* row = holeAt(state_->awakenLev, hole); row && row->fill_id.mId == at.material)
            return openHole(hole);
}

// --- filling and awakening ---

void JueXingMian::awaken() {
    // The row is there because showPrice enables the button only when the present level has one.
    // Money is checked before the holes, so a player short of both hears about the money.
    if (!state_ || !canPay(awakeningTables().levels.find(state_->awakenLev)->cost_money)) return;
    if (!areAllFilled(*state_, place())) return G_TipsOfstr(uiText("RES_TEAM_72"));
    proxy::Juexing().send_jx(AwakenAsk{place()});
}

void JueXingMian::onFilled(const FillHoleReply& reply) {
    if (!state_) return;
    // The gifts rise before the new state is drawn.
    if (const HoleRow* row = holeAt(state_->awakenLev, asked_))
        for (const Property& gift : row->props) rise(gift);
    // Level and tfLev are carried over from the old state; only the holes are taken from the
    // reply.
    setSvrData({state_->awakenLev, reply.holeMap, state_->tfLev});
}

// From the total that it joins.
void JueXingMian::rise(const Property& gift) {
    using namespace action;
    const Node* total = find(text("total_", gift.type));
    auto* label = add<Label>(giftText(gift), TextStyle{.size = 30, .color = tone::good, .outline = 2});
    // The label belongs to the view, not to the total, so the total's centre is turned from world
    // into own coordinates. After 0.5 and 0.4 seconds it removes itself.
    label->setPosition(toOwn(total->worldBox().centre()));
    label->run(sequence(moveBy(0.5F, {0, 100}), delay(0.4F), removeSelf()));
}

void JueXingMian::onAwake(const AwakenReply& reply) {
    if (!state_) return;
    const AwakeningTables& tables = awakeningTables();
    // Must be read before setSvrData replaces state_: the old level plus one is the level just
    // reached.
    const AwakeningRow* reached = tables.levels.find(std::int64_t{state_->awakenLev} + 1);
    G_TipsOfstr(uiText("RES_TEAM_74") + (reached && reached->prop_qd ? giftText(*reached->prop_qd) : ""));
    // Asks for exactly the new level, unlike showNext, which looks for a higher one. With a talent
    // row 5, reaching 5 tells of it and reaching 6 does not.
    if (const AwakeningTalentRow* talent = tables.talents.find(reply.awakenLev))
        G_TipsOfstr(uiText("RES_TEAM_75") + giftTexts(talent->pro_add, ","), {.keep = true});
    setSvrData({reply.awakenLev, reply.holeMap, reply.tfLev});
}
