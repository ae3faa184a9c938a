/*
 * Runs a light over the prizes that are left. `showIn` comes first, as it keeps the ring and the
 * prizes; `show` then sorts out `left_`, on which `light` and `run` depend. `run` takes the list
 * with the new prize at its end and only moves the light; `stopAt` ends the run and marks that
 * prize as won.
 */
#include "game/widgets/prize_ring.hpp"

#include "game/common/show_effect.hpp"
#include "game/widgets/item_cell.hpp"
#include "platform/text.hpp"

namespace {

constexpr float bright = 255, dim = 120;

Node* shine(Node& prize) {
    constexpr const char* runningLight = "404847";
    return showEffect(*prize.find("light"), runningLight);
}

// It sets out fast, runs evenly, and gets tired.
float pauseAfter(int step) {
    constexpr int fast = 5, even = 15;
    const auto steps = static_cast<float>(step);
    // From no pause at step 1 to 0.2 seconds at step 5.
    if (step <= fast) return 0.05F * (steps - 1);
    // Steps 16 to 20 slow down from 0.15 to 0.35 seconds.
    return step <= even ? 0.15F : 0.1F + 0.05F * (steps - even);
}

}  // namespace

Node& PrizeRing::place(std::int32_t prize) const { return *ring_->find(text("prize_", prize + 1)); }

void PrizeRing::showIn(Node& ring, ItemEntries prizes) {
    ring_ = &ring;
    prizes_ = std::move(prizes);
    show({});
}

void PrizeRing::show(const std::vector<std::int32_t>& won) {
    left_.clear();
    if (light_) light_->remove();
    for (std::int32_t prize = 0; prize < std::ssize(prizes_); ++prize) {
        const bool isWon = std::ranges::count(won, prize) > 0;
        if (!isWon) left_.push_back(prize);
        ItemLook look = rewardLook(prizes_[static_cast<std::size_t>(prize)]);
        look.grey = isWon;
        showItem(*place(prize).find("item"), look);
        place(prize).find("won")->setVisible(isWon);
        place(prize).setOpacity(bright);
    }
}

void PrizeRing::light(std::int32_t prize) {
    for (const std::int32_t other : left_) place(other).setOpacity(other == prize ? bright : dim);
    if (light_) light_->remove();
    light_ = shine(place(prize));
}

float PrizeRing::run(const std::vector<std::int32_t>& won) {
    // A last prize that is already shown as won starts no run.
    if (won.empty() || std::ranges::count(left_, won.back()) == 0) return 0;
    // Twenty steps take 0.5 + 1.5 + 1.25 = 3.25 seconds. A lone prize is lit at once, and the
    // result is 0.
    const int steps = left_.size() == 1 ? 1 : 20;
    float seconds = 0;
    std::vector<Action> way;
    for (int step = 1; step <= steps; ++step) {
        // Goes round `left_` in order, with three left as 0, 1, 2, 0; the last step jumps to the
        // winner, wherever it stands.
        const std::int32_t next = step == steps ? won.back() : left_[static_cast<std::size_t>(step - 1) % left_.size()];
        way.push_back(action::call([this, next] { light(next); }));
        way.push_back(action::delay(pauseAfter(step)));
        seconds += pauseAfter(step);
    }
    ring_->run(action::inOrder(std::move(way)));
    return seconds;
}

void PrizeRing::stopAt(const std::vector<std::int32_t>& won) {
    ring_->stopActions();
    // Has to be asked before `show`, which takes the prize out of `left_`.
    const bool isNew = !won.empty() && std::ranges::count(left_, won.back()) > 0;
    show(won);
    if (isNew) light_ = shine(place(won.back()));
}
