/*
 * Deals rewards onto face-down cards and lets one be turned. deal() shows as many cards as there
 * are rewards and starts both the pulsing and a timer; a tap or that timer leads to choose(),
 * which only now puts the rewards in place. Taps and timers use this object, so it must live as
 * long as the row can fire them.
 */
#include "game/views/campaign/reward_cards.hpp"

#include "game/manager/effect_mgr.hpp"
#include "game/views/campaign/spoils.hpp"
#include "game/widgets/parts.hpp"
#include "platform/layout.hpp"

using namespace action;

void RewardCards::deal(Node& row, ItemEntries rewards, std::function<void()> turned) {
    constexpr double patience = 4;
    row_ = &row;
    rewards_ = std::move(rewards);
    turned_ = std::move(turned);
    for (const auto& card : row.children()) {
        // cards_ grows inside the loop and so counts the cards dealt: two rewards on three
        // children hide the third. It has to be empty at the start, so deal() is meant for one
        // call per object.
        card->setVisible(cards_.size() < rewards_.size());
        if (card->visible()) cards_.emplace_back(card);
    }
    rearrangeAround(*row.children().front());
    for (std::size_t card = 0; card < cards_.size(); ++card) {
        cards_[card]->find("back")->onTap([this, card] { choose(card); });
        pulse(card);
    }
    // Half of three cards is index 1, the middle. If the player was faster, choose() returns at
    // once.
    row.after(patience, [this] { choose(cards_.size() / 2); });
}

// One after another, over and over.
void RewardCards::pulse(std::size_t card) {
    constexpr float swells = 0.8F;
    const auto before = static_cast<float>(card), behind = static_cast<float>(cards_.size() - 1 - card);
    // All cards share one period, or they would drift apart. With three it is 5.8 seconds, and the
    // second card swells after 2.1.
    cards_[card]->find("back")->run(forever(sequence(delay(0.5F + 2 * swells * before), scaleTo(swells, 1.05F),
                                                     scaleTo(swells, 1), delay(0.5F + 2 * swells * behind))));
}

void RewardCards::choose(std::size_t chosen) {
    // The first call wins, be it from a tap or the timer.
    if (std::exchange(chosen_, true)) return;
    for (std::size_t card = 0, next = 1; card < cards_.size(); ++card) {
        Node& back = *cards_[card]->find("back");
        back.stopActions();
        back.setTouchable(false);
        // The chosen card gets reward 0, the others 1, 2 and so on: with the middle of three
        // chosen, the cards show rewards 1, 0 and 2.
        showSpoil(*cards_[card]->find("thing"), rewards_[card == chosen ? 0 : next++]);
        if (card != chosen) cards_[card]->find("front")->setOpacity(120);
    }
    constexpr std::int32_t glow = 404807;
    const Size size = cards_[chosen]->size();
    mgr::effect().playEffect(
        {.id = glow, .addTo = cards_[chosen].get(), .at = Point{size.width / 2, size.height / 2}, .depth = 200});
    turn(chosen);
    row_->after(1, [this, chosen] {
        for (std::size_t card = 0; card < cards_.size(); ++card)
            if (card != chosen) turn(card);
    });
    row_->after(2, [this] { turned_(); });
}

void RewardCards::turn(std::size_t card) { turnOver(*cards_[card]->find("back"), *cards_[card]->find("front")); }
