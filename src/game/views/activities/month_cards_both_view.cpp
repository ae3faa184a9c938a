// Both month cards at a glance, and the way to them. Nothing leads here.
#include "game/common/entrances.hpp"
#include "game/common/unopened.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/month_cards.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/month_cards.hpp"
#include "platform/calendar.hpp"

namespace {

// Shows the daily gold of the month cards, with a button on each that leads to the month card
// activity. The page sends no requests: the gold comes from the table, and the time left from the
// offer it is opened with.
constexpr std::int32_t monthCards = 1013;

class Act2MonthCardView : public ActivityPage {
public:
    void init() override {
        open("Act2MonthCardView");
        showHost(monthCards);
        // The layout needs a card_ node for each row id in the table.
        for (const MonthCardRow& row : Table<MonthCardRow>()) {
            Node& card = *find(text("card_", row.id));
            card.find<Label>("daily")->setText(toText(row.award_gold));
            card.find("look")->onTap([] { goTo(view::ACTIVITY, monthCards); });
        }
        takes(&Act2MonthCardView::setData);
    }

private:
    void setData(const MonthCardsOffered& offer) { lasts(offer.leftTime); }
};

// Builds an offer that lasts one day.
UNOPENED(ACT2MONTHCARD, []() -> std::any { return MonthCardsOffered{aDay}; })

}  // namespace

VIEW(ACT2MONTHCARD, Act2MonthCardView)
