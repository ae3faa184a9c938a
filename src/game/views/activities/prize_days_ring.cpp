/*
 * Joins a prize ring and its draw button to one event. showIn has to come first, because it stores
 * the node and the event that the button code reads later.
 */
#include "game/views/activities/prize_days_ring.hpp"

#include "game/common/activities.hpp"
#include "game/manager/view.hpp"
#include "message/rules/prize_days.hpp"

void DayPrizes::showIn(Node& place, std::int32_t event, std::function<void()> draw) {
    place_ = &place;
    event_ = event;
    ItemEntries prizes;
    for (const DayPrize& prize : dayPrizes(event)) prizes.push_back(prize.item);
    ring_.showIn(place, std::move(prizes));
    place.find("draw")->onTap(std::move(draw));
}

void DayPrizes::show(const std::vector<std::int32_t>& won, bool isDone) {
    ring_.show(won);
    showButton(won, isDone);
}

void DayPrizes::draw(BaseView& screen, const std::vector<std::int32_t>& won, bool isDone, const ItemEntries& items) {
    place_->find<Button>("draw")->setEnabled(false);
    // The lambda holds copies of won and items, since it runs after this call has returned.
    // isLastDay_ still comes from the last show, as a draw does not set it.
    screen.watch(ring_.run(won), [this, won, isDone, items] {
        ring_.stopAt(won);
        showButton(won, isDone);
        received(items);
    });
}

void DayPrizes::showButton(const std::vector<std::int32_t>& won, bool isDone) {
    // With three of seven prizes won, a finished day reads ACT2_SIGN_DONE; with seven won, or on
    // the last day, HSUI_DESC2.
    const bool comesAgain = !isLastDay_ && won.size() < dayPrizes(event_).size();
    auto* button = place_->find<Button>("draw");
    button->setEnabled(!isDone);
    button->setTitle(uiText(!isDone ? "ACT2_SIGN_DRAW" : comesAgain ? "ACT2_SIGN_DONE" : "HSUI_DESC2"));
}
