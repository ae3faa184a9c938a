// Two month cards under the moon, and how far the player is from each.
#include "game/common/entrances.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/artifacts_conf.hpp"
#include "game/screens/artifacts.hpp"
#include "game/screens/month_cards.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/month_cards.hpp"

namespace {

// Shows how much is still to be paid for each month card, or how many days it has left, and lets a
// running card's daily gift be taken. isOffered compares the property with the value that means
// the cards are not on offer. Claims and recharges both lead to a new MonthCardsAsk, and its reply
// redraws the cards through showCard.
bool isOffered() { return countOf<property_index::READND_MONTH_SHOW>() != monthCardsNowhere; }
// The property doubles as a marker, so its "nowhere" value must not reach the dot as a count; 0 is
// given instead.
ACTIVITY(1013,
         {view::ACTIVEMONTH, [] { return isOffered() ? countOf<property_index::READND_MONTH_SHOW>() : 0; }, isOffered})

class active_month : public ActivityPage {
public:
    void init() override {
        open("active_month");
        tell(uiText("DUI_DEC_68"));
        for (const MonthCardRow& row : rows_) {
            Node& card = place(row);
            card.find<Label>("daily")->setText(toText(row.award_gold));
            showArtifact(row);
            // An empty state draws the card as not running, with nothing paid. showCard enables
            // the button, so it has to be switched off afterwards, not before.
            showCard(row, {});
            card.find<Button>("take")->setEnabled(false);  // until the server has told
        }
        hear(&active_month::setData);
        hear<MonthCardClaimReply>([](const auto&) { request(MonthCardsAsk{}); });
        onRecharge([] { request(MonthCardsAsk{}); });
        ask(MonthCardsAsk{});
    }

private:
    Node& place(const MonthCardRow& row) { return *find(text("card_", row.id)); }

    void showArtifact(const MonthCardRow& card) {
        const auto way = card.id == MonthCardRow::common ? ArtifactRow::monthCard : ArtifactRow::greatMonthCard;
        for (const ArtifactRow& row : conf::WuQi().getAllItem()) {
            // The search runs on after a hit, so if several artifacts share the way they are got,
            // the last one stays on show.
            if (row.got_type != way) continue;
            Node* lent = place(card).find("artifact");
            lent->find<Image>("sign")->setPicture(text("sign:", row.head_icon, "?size=62&color=ffe9b8"));
            lent->find<Label>("name")->setText(row.name);
            lent->onTap([id = row.id] { goTo(view::WUQI_SYS, ArtifactChosen{id}); });
        }
    }

    void setData(const MonthCardsReply& reply) {
        for (const MonthCardRow& row : rows_) showCard(row, reply.stateOf(row.id));
    }

    void showCard(const MonthCardRow& row, const MonthCardState& state) {
        Node& card = place(row);
        // With 30 wanted and 12 paid, 18 is missing. The clamp turns overpayment into 0 and a
        // negative quota into nothing paid.
        const std::string missing = yuan(row.con_gold - std::clamp<std::int64_t>(state.quota, 0, row.con_gold));
        // If a card ran 30 days, day 4 would leave 26, or 25 once today's gift is taken. The clamp
        // keeps at least one day before that deduction, so the result can't fall below 0.
        const std::int64_t daysLeft =
            monthCardDays - std::clamp<std::int64_t>(state.day, 0, monthCardDays - 1) - state.isTaken;
        card.find<Label>("tip")->setText(state.runs ? uiText("DUI_DEC_75", {daysLeft})
                                                    : uiText("DUI_DEC_70", {missing}));
        // The common card keeps its tips while it runs; the other loses them.
        card.find("tips")->setVisible(!state.runs || row.id == MonthCardRow::common);
        card.find("moonlight")->setVisible(state.runs);
        auto* button = card.find<Button>("take");
        const bool isTaken = state.runs && state.isTaken;
        button->setEnabled(!isTaken);
        button->setTitle(!state.runs ? uiText("DUI_DEC_76", {missing}) : uiText(isTaken ? "DUI_DEC_79" : "DUI_DEC_80"));
        // Set anew on each draw with copies of the state, so the tap does what the title says. The
        // server counts the cards from 0, the rows from 1.
        button->onTap([runs = state.runs, type = row.id - 1] {
            if (runs) request(MonthCardClaimAsk{type});
            else G_GoReCharge();
        });
    }

    const Table<MonthCardRow> rows_;
};

}  // namespace

VIEW(ACTIVEMONTH, active_month)
