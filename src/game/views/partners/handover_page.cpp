// One partner hands over to another what he has come to feel, for gold.
#include "game/base/colors.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/partners.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/partners_proxy.hpp"
#include "game/screens/partners.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/partners/feeling_panel.hpp"
#include "game/widgets/item_cell.hpp"
#include "platform/tones.hpp"

namespace {

// Holds two partners, the source who gives and the target who receives, and shows what the
// target's feeling would become. Picks arrive as messages in choose, which copies the partner into
// partners_ and redraws through updateUi. press runs the checks and sends the request. The reply
// starts an animation in svrCallback, and arrive ends it by emptying the source and reading the
// target anew. An empty slot in partners_ means that nobody stands on that side.
class CardFriendChange : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    enum Side : std::size_t { source, target };

    void setData(const PartnerSeen& wish);
    void choose(const PartnerChosen& chosen);
    void showSide(Side side);
    void showPrice();
    Feeling feelingOf(Side side) const;  // of the target as it will be

    void press();
    void svrCallback(const HandOverReply& reply);
    void arrive();

    Node* at(Side side) { return find(side == source ? "source" : "target"); }

    std::optional<PartnerCard> partners_[2];
};

constexpr const char *waiting = "404808", *light = "404809";
// The numbers go to showEffect as they are: orb is 1, leaving 2, arriving 3. A name put in between
// would shift those after it.
enum Light : std::size_t { orb = 1, leaving, arriving };

}  // namespace

VIEW(CARD_FRIEND_CHANGE, CardFriendChange)

void CardFriendChange::init() {
    showtype = view_show_type::UI;
    addSelfView();
    takes(&CardFriendChange::setData);
    hear(&CardFriendChange::choose);
    for (const Side side : {source, target})
        at(side)->find("stage")->onTap([this, side] {
            // An empty side is passed on as 0. The choice list leaves out both ids, so it does not
            // offer a partner who already stands on either side.
            const auto idOf = [this](Side one) { return partners_[one] ? partners_[one]->mId : 0; };
            mgr::ViewMgr().showView(view::CARD_FEIEND_CHOOSE,
                                    PartnerWanted{idOf(source), idOf(target), side == target});
        });
    find("Button_transfer")->onTap([this] { press(); });
    at(source)->find("panel")->slideIn({-400, 0}, 0.5F);
    at(target)->find("panel")->slideIn({400, 0}, 0.5F);
    hear(&CardFriendChange::svrCallback);
    hear<MoneyChanged>([this](const auto&) { showPrice(); });
    // Each occupied side is read again under its own id. If the source has nothing gathered any
    // more, choose empties that side.
    hear<CardBondsReply>([this](const auto&) {  // after a lost line
        for (const Side side : {source, target})
            if (partners_[side]) choose({partners_[side]->mId, side == target});
    });
}

void CardFriendChange::setData(const PartnerSeen& wish) {
    // A new wish names the source only, so a target left from before must go.
    partners_[target].reset();
    choose({wish.card});
    // choose returns without drawing when the card is not among the partners, so the page is drawn
    // here in that case too.
    updateUi();
}

// Who feels nothing has nothing to hand over.
void CardFriendChange::choose(const PartnerChosen& chosen) {
    const std::vector<PartnerCard> all = partnerCards();
    const auto found = std::ranges::find(all, chosen.card, &PartnerCard::mId);
    // An unknown card leaves both sides as they were.
    if (found == all.end()) return;
    partners_[chosen.asTarget ? target : source] = *found;
    // The slot is written first and emptied afterwards, so a source with nothing gathered also
    // drops whoever stood there before. A target may start from nothing.
    if (!chosen.asTarget && gathered(found->mId, found->feeling) == 0) partners_[source].reset();
    updateUi();
}

void CardFriendChange::updateUi() {
    showSide(source);
    showSide(target);
    showPrice();
}

// The side must be occupied, since its slot is read unchecked; showSide tests this before each
// call. The source is shown as he is. The target is shown raised by all that the source has
// gathered, and as he is while there is no source. This is a preview only and changes neither
// slot.
Feeling CardFriendChange::feelingOf(Side side) const {
    const PartnerCard& own = *partners_[side];
    if (side == source || !partners_[source]) return own.feeling;
    return raised(own.mId, own.feeling, gathered(partners_[source]->mId, partners_[source]->feeling));
}

void CardFriendChange::showSide(Side side) {
    constexpr int width = 180;
    const auto& partner = partners_[side];
    Node& place = *at(side);
    // Each call adds a new figure or waiting effect, so the old ones go first; otherwise they
    // would pile up with every redraw.
    place.find("figure")->removeChildren();
    place.find("waiting")->removeChildren();
    place.find("team")->setVisible(partner && partner->card);
    place.find("plate")->setVisible(partner.has_value());
    for (const char* part : {"feeling", "gifts"}) place.find(part)->setVisible(partner.has_value());
    place.find("choose")->setVisible(!partner);
    // This runs before the early return, so an empty side gets an empty map. The condition also
    // keeps feelingOf from reading an empty slot.
    showGifts(*place.find("gifts"), partner ? worthOfFeeling(partner->mId, feelingOf(side).level) : PropertyMap());
    if (!partner) {
        showEffect(*place.find("waiting"), waiting);
        return;
    }
    place.find("figure")->add<StandingFigure>(partner->mId, partner->propertys(), width);
    showItemName(*place.find<Label>("name"), partner->mId, partner->propertys());
    showFeeling(*place.find("feeling"), partner->mId, feelingOf(side));
}

// The price depends on the source alone and is hidden without one. It is worked out again when
// money changes, so that its colour keeps up with the gold at hand.
void CardFriendChange::showPrice() {
    const auto& from = partners_[source];
    find("price")->setVisible(from.has_value());
    if (!from) return;
    const std::int64_t price = handOverPrice(from->mId, from->feeling);
    auto* label = find<Label>("Text_price");
    label->setText(G_transFormMoney(price));
    // Having exactly the price is enough: at a price of 500, 499 gold shows the bad tone and 500
    // shows white.
    label->setColor(cache::Fortune().getMoneyByType(money::gold) < price ? tone::bad : tone::white);
    rearrangeAround(*label);
}

// --- handing over ---

void CardFriendChange::press() {
    const auto &from = partners_[source], &to = partners_[target];
    if (!from || !to) return G_TipsOfstr(uiText("CARD_05"));
    if (to->feeling.level >= topFeeling(to->mId)) return G_TipsOfstr(uiText("CARD_13"));
    if (!G_BuyAnything(money::gold, handOverPrice(from->mId, from->feeling))) return;
    // The ids are copied into the request now, because the player may confirm later, and it must
    // then name the pair that was checked here.
    const auto send = [ask = HandOverAsk{from->mId, to->mId}] { proxy::CardFriend().send_msg(ask); };
    // Only a step down in quality asks for confirmation. From colour level 5 to 4 the tip appears;
    // from 4 to 5, or between equals, the request goes out at once.
    if (to->colorlv >= from->colorlv) return send();
    const auto quality = [](std::int32_t color) { return TipsPiece{uiText("CARD_20", {color}), COLOR(color)}; };
    showTips({.pieces = {{uiText("CARD_06"), tone::white},
                         quality(from->colorlv),
                         {uiText("CARD_21"), tone::white},
                         quality(to->colorlv),
                         {uiText("CARD_22"), tone::white}},
              .sure = send,
              .cancels = true});
}

// It rises out of the one and falls into the other.
void CardFriendChange::svrCallback(const HandOverReply& reply) {
    using namespace action;
    // A reply for another target, or one that comes when a side has been emptied, starts no
    // animation.
    if (!partners_[source] || !partners_[target] || reply.tarMid != partners_[target]->mId) return;
    // The cover stays until the last effect completes in arrive, which must lift it and show the
    // source's figure again.
    cover();
    at(source)->find("figure")->setVisible(false);
    // The stages lie deeper in the tree, while the flying nodes are children of this view, so the
    // centres are converted from world to own coordinates.
    const auto middleOf = [this](Side side) { return toOwn(at(side)->find("stage")->worldBox().centre()); };
    Node* from = add<Node>();
    from->setPosition(middleOf(source));
    showEffect(*from, light, leaving);
    Node* flying = add<Node>();
    flying->setPosition(middleOf(source));
    showEffect(*flying, light, orb);
    // The orb rises 120, sinks 60, waits and then flies: 0.1 + 0.15 + 0.3 + 0.2 = 0.75 seconds
    // until arrive. It removes itself only after that call.
    flying->run(sequence(moveBy(0.1F, {0, 120}), moveBy(0.15F, {0, -60}), delay(0.3F), moveTo(0.2F, middleOf(target)),
                         call([this] { arrive(); }), removeSelf()));
    // One second outlasts the orb's flight, so the leaving effect is still there when the orb
    // lands.
    from->run(sequence(delay(1), removeSelf()));
}

void CardFriendChange::arrive() {
    mgr::Sound().playQianghua();
    // The effect sits in the target's waiting node, which showSide clears on the redraw that
    // follows.
    Armature* effect = showEffect(*at(target)->find("waiting"), light, arriving);
    effect->onComplete([this] {
        uncover();
        at(source)->find("figure")->setVisible(true);
        // The source must be emptied before the target is read again. Otherwise feelingOf would
        // add the source's amount once more, on top of a feeling that already contains it.
        partners_[source].reset();
        choose({partners_[target]->mId, true});
    });
}
