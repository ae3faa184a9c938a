// Seven prizes around an igloo, one a day.
#include "game/screens/prize_days.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/views/activities/prize_days_ring.hpp"
#include "message/prize_days.hpp"

namespace {

ACTIVITY(3006, {view::ACT2SIGN})

class Act2SignView : public ActivityPage {
    using Days = LimitedPrizeDays;

public:
    void init() override {
        open("LuckySignInView");
        tell(uiText("ACT2_SIGN_DESC1"));
        // The ring needs its node before a reply comes, since show and draw both use what showIn
        // stores.
        prizes_.showIn(*find("ring"), Days::event, [] { request(Days::DrawAsk{}); });
        hear<Days::Reply>([this](const auto& reply) {
            lasts(reply.leftTime);
            // When the day runs out the state is asked for again, so that the button follows the
            // new day.
            dayLasts(reply.dayLeft, [] { request(Days::Ask{}); });
            prizes_.show(reply);
        });
        // Goes to draw and not to show, so that the ring runs before the items are handed over.
        hear<Days::DrawReply>([this](const auto& reply) { prizes_.draw(*this, reply); });
        ask(Days::Ask{});
    }

private:
    DayPrizes prizes_;
};

}  // namespace

VIEW(ACT2SIGN, Act2SignView)
