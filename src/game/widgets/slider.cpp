/*
 * Keeps an amount within a range and draws it as a knob and a filled bar. A touch goes through
 * `slideTo`, which turns its place into an amount, and on to `setValue`, which clamps and draws
 * it. `chosen_` is called from `slideTo` alone, so changes by code stay silent.
 */
#include "game/widgets/slider.hpp"

#include <cmath>

void Slider::open(Node& bar, std::function<void(std::int64_t)> chosen) {
    bar_ = &bar;
    chosen_ = std::move(chosen);
    bar.onTouch([this](TouchPhase phase, const Touch& touch) {
        if (phase != TouchPhase::cancelled) slideTo(bar_->toOwn(touch.position).x);
    });
    setValue(value_);
}

void Slider::setRange(std::int64_t least, std::int64_t most) {
    least_ = least;
    // `std::clamp` needs a lower bound that is not above the upper one.
    most_ = std::max(least, most);
    setValue(value_);
}

void Slider::setValue(std::int64_t value) {
    value_ = std::clamp(value, least_, most_);
    // Before `open` the amount is just kept; `open` draws it.
    if (!bar_) return;
    const float share = most_ > least_ ? static_cast<float>(value_ - least_) / static_cast<float>(most_ - least_) : 0;
    Node* knob = bar_->find("knob");
    const float inset = knob->size().width / 2;
    // The knob stays inside the bar: 20 wide on a bar of 220, it stands at 10 + 0.5 * 200 = 110
    // for half.
    knob->setPosition({inset + share * (bar_->size().width - 2 * inset), knob->position().y});
    bar_->find<ProgressBar>("fill")->setPercent(100 * share);
}

void Slider::slideTo(float place) {
    const float inset = bar_->find("knob")->size().width / 2;
    // The 1 prevents a division by zero on a bar no wider than its knob.
    const float share = std::clamp((place - inset) / std::max(1.0F, bar_->size().width - 2 * inset), 0.0F, 1.0F);
    const std::int64_t before = value_;
    setValue(least_ + std::llround(share * static_cast<float>(most_ - least_)));
    if (value_ != before) chosen_(value_);
}
