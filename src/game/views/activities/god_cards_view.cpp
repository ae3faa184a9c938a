// A card that nobody sells, for coupons: one a day, and more with each recharge.
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/god_cards.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/god_cards.hpp"
#include "message/rules/constants.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"

namespace {

// Both activities open the same view, each with its own counter; the page tells them apart by
// activity() alone.
ACTIVITY(1045, {view::OPEN_GODCARD_VIEW, countOf<property_index::OPEN_CARD_1>})
ACTIVITY(1046, {view::OPEN_GODCARD_VIEW, countOf<property_index::OPEN_CARD_2>})

class OpenGodCard : public ActivityPage {
public:
    void init() override {
        open("OpenGodCard");
        // Only the second edition's activity is compared, so any other value falls back to the
        // first edition.
        const GodCardEdition& edition = activity() == godCards[1].activity ? godCards[1] : godCards[0];
        for (const GodCardRow& award : Table<GodCardRow>(edition.awards)) showAward(award);
        for (const GodCardTierRow& tier : Table<GodCardTierRow>(edition.tiers)) showTier(tier);
        const auto run = [](std::string words, Color color) {
            return RichText::Run{.text = std::move(words), .color = color, .size = 19};
        };
        find<RichText>("daily")->setRuns({run(uiText("ACT_CARD_3"), tone::soft),
                                          run(text(" ", eventValue(edition.daily).integer(), " "), tone::good),
                                          run(uiText("ACT_CARD_4"), tone::soft)});
        find("take")->onTap([this] { request(GodCardTakeAsk{GodCardTakeAsk::daily, activity()}); });
        find("recharge")->onTap(G_GoReCharge);
        find("more")->onTap([this] { find("details")->setVisible(true); });
        find("close_details")->onTap([this] { find("details")->setVisible(false); });
        // A reply to a claim or an exchange isn't read for its contents. It only causes a new
        // GodCardAsk, so the coupon count and the daily button are set in one place, setData.
        hear(&OpenGodCard::setData);
        hear<GodCardTakeReply>([this](const auto&) { updateData(); });
        onRecharge([this] { updateData(); });
        ask([this] { updateData(); });
    }

private:
    void updateData() const { request(GodCardAsk{activity()}); }

    void setData(const GodCardReply& reply) {
        const bool hasEnd = activity() == godCards[1].activity;  // the first edition has none
        // For the second edition the end of the time asks the server again instead of deciding
        // here that the activity is over.
        if (hasEnd) lasts(reply.actLeftTime, [this] { updateData(); });
        held_ = reply.conponCnt;
        find<Label>("held")->setText(text("×", *held_));
        auto* daily = find<Button>("take");
        // The value 1 means that today's coupons are taken: the button is then disabled and gets
        // its other title.
        daily->setEnabled(reply.isDayTimesGet != 1);
        daily->setTitle(uiText(reply.isDayTimesGet == 1 ? "ACT_CARD_10" : "ACT_CARD_5"));
    }

    void showAward(const GodCardRow& award) {
        // Award 1 is the card itself. Its price and button are set like those of the others, but
        // the early return sends it to showCard, so the screen needs no "reward_1" node.
        constexpr std::int32_t theCard = 1;
        Node* button = find(text("get_", award.id));
        button->find<Label>("price")->setText(text("×", award.cost_coupon));
        // The handler keeps its own copy of the row, because the table in init is a temporary and
        // the tap comes much later.
        button->onTap([this, award] { exchange(award); });
        if (award.id == theCard) return showCard(award);
        showReward(*find(text("reward_", award.id))->find("item"), {.mId = award.mid, .amount = award.amount});
    }
    void showCard(const GodCardRow& card) {
        constexpr int width = 270;
        find("card")->add<StandingFigure>(card.mid, PropertyMap{}, width);
        for (const char* side : {"fire_left", "fire_right"}) showEffect(*find(side), "404839");
        showItemName(*find<Label>("name"), card.mid);
        // A count of 0 means no limit to tell, and the label is emptied.
        showText(*this, "limit", card.count > 0 ? uiText("ACT_CARD_1", {card.count}) : "");
        find("poster")->onTap([id = card.mid] { G_openItem(id); });
    }
    void showTier(const GodCardTierRow& tier) {
        // The node "tier" serves as the pattern: each tier fills its own copy in the list, and
        // names are looked up inside that copy.
        Node* row = addCopy(*find("tier"), *find<ListView>("tiers"));
        row->find<Label>("money")->setText(uiText("ACT_CARD_8", {yuan(tier.money)}));
        row->find<Label>("coupons")->setText(text("×", tier.coupon));
    }

    // Until the server has told how many there are, it decides.
    void exchange(const GodCardRow& award) const {
        // With 30 coupons and a price of 50 the tip appears and nothing is sent; with exactly 50
        // the request goes out.
        if (held_ && *held_ < award.cost_coupon) return G_TipsOfstr(uiText("ACT_CARD_14"));
        request(GodCardTakeAsk{GodCardTakeAsk::exchange, activity(), award.id});
    }

    // Empty until the first reply, which is not the same as 0: an empty value lets exchange ask
    // the server, while 0 refuses every award that has a price.
    std::optional<std::int64_t> held_;
};

}  // namespace

VIEW(OPEN_GODCARD_VIEW, OpenGodCard)
