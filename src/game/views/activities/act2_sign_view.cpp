// Seven prizes, one a day: a light chooses.
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/prize_ring.hpp"
#include "message/rules/prize_days.hpp"

namespace {

ACTIVITY(3006, {view::ACT2SIGN})

class Act2SignView : public ActivityPage {
    using Days = LimitedPrizeDays;

public:
    void init() override {
        open("LuckySignInView");
        find<Label>("fact")->setText(uiText("ACT2_SIGN_DESC1"));
        ItemEntries prizes;
        for (const DayPrize& prize : dayPrizes(Days::event)) prizes.push_back(prize.item);
        // The ring has its prizes before the first reply can mark what was already won.
        ring_.showIn(*find("ring"), std::move(prizes));
        find("draw")->onTap([] { request(Days::DrawAsk{}); });
        hear(&Act2SignView::setData);
        hear(&Act2SignView::updateinfo);
        ask(Days::Ask{});
    }

private:
    void setData(const Days::Reply& reply) {
        lasts(reply.leftTime);
        ring_.show(reply.gotGoods);
        showButton(reply.awardSign == 1);
    }
    // Locks the button before the light starts, since another tap meanwhile would send a second
    // draw. Only when the light has stopped does `showButton` settle the button's state, and only
    // then are the items shown, so the outcome is not given away early.
    void updateinfo(const Days::DrawReply& reply) {
        find<Button>("draw")->setEnabled(false);
        // The callback holds a copy of the reply, as the reference is good only during this
        // handler.
        ring_.run(reply.gotGoods, [this, reply] {
            showButton(reply.awardSign == 1);
            received(reply.items);
        });
    }
    void showButton(bool isDone) {
        auto* button = find<Button>("draw");
        button->setEnabled(!isDone);
        button->setTitle(uiText(isDone ? "ACT2_SIGN_DONE" : "ACT2_SIGN_DRAW"));
    }

    PrizeRing ring_;
};

}  // namespace

VIEW(ACT2SIGN, Act2SignView)
