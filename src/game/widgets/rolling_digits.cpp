/*
 * Shows a number as digits that can roll, each made of two labels, `now` and `next`, one below the
 * other. `turned` says how far a digit has come, and `turn` brings that to the labels; `show` sets
 * it at once, while `roll` and `stopAt` drive it by actions. `showIn` has to come first to find
 * the digits.
 */
#include "game/widgets/rolling_digits.hpp"

#include <cmath>

#include "platform/action.hpp"
#include "platform/text.hpp"
#include "platform/widgets.hpp"

void RollingDigits::showIn(Node& row) {
    // Rolling actions hold references to these elements, so no other method adds or removes any.
    places_.clear();
    for (const auto& child : row.children())
        if (child->child("now")) places_.push_back({child.get()});
    show(0);
}

int RollingDigits::digitAt(std::int64_t number, std::size_t place) const {
    // With four places, 1234 is divided three times for place 0, which gives 1, and not at all for
    // place 3, which gives 4. Digits too many in front are dropped.
    for (std::size_t behind = places_.size() - 1 - place; behind > 0; --behind) number /= 10;
    return static_cast<int>(number % 10);
}

// One digit leaves upwards while the next comes from below.
void RollingDigits::turn(Place& place, float to) {
    // 13.25 becomes 3.25: the 3 stands a quarter of the height above the middle, the 4 three
    // quarters below it.
    place.turned = std::fmod(to, 10.0F);
    const int digit = static_cast<int>(place.turned);
    const float gone = place.turned - static_cast<float>(digit);
    const Size size = place.node->size();
    for (const auto& [name, ahead] : {std::pair{"now", 0}, {"next", 1}}) {
        auto* label = place.node->find<Label>(name);
        label->setText(toText((digit + ahead) % 10));
        label->setPosition({size.width / 2, size.height * (0.5F + gone - static_cast<float>(ahead))});
    }
}

void RollingDigits::show(std::int64_t number) {
    for (std::size_t place = 0; place < places_.size(); ++place) {
        places_[place].node->stopActions();
        turn(places_[place], static_cast<float>(digitAt(number, place)));
    }
}

void RollingDigits::roll() {
    // Ten digits a second end each round on the digit where it began, so the repeat shows no jump.
    for (Place& place : places_)
        place.node->run(action::forever(action::each(
            1, [this, &place, from = place.turned](Node&, float part) { turn(place, from + 10 * part); })));
}

float RollingDigits::stopAt(std::int64_t number) {
    constexpr float longest = 4.1F, between = 1.25F, digitsASecond = 6;
    for (std::size_t at = 0; at < places_.size(); ++at) {
        Place& place = places_[at];
        // The places stop after 4.1, 2.85 and 1.6 seconds, further ones after 1.25.
        const float seconds = std::max(between, longest - between * static_cast<float>(at));
        const float from = place.turned, least = from + digitsASecond * seconds;
        const auto digit = static_cast<float>(digitAt(number, at));
        // The first turn that ends on the digit and is not short of `least`: from 2 in 1.25
        // seconds, `least` is 9.5, so a 4 stops at 14.
        const float to = digit + 10 * std::ceil((least - digit) / 10);
        place.node->stopActions();
        place.node->run(action::each(
            seconds, [this, &place, from, to](Node&, float part) { turn(place, from + (to - from) * part); },
            action::sineOut));
    }
    return longest;
}
