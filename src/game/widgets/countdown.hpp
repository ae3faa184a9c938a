#pragma once
// Time that runs out in a label.
#include <functional>
#include <string>

#include "game/common/format.hpp"
#include "platform/widgets.hpp"

struct Countdown {
    std::int64_t seconds{};  // from now; the end is kept, so that it is right after a pause, too
    // At the end: asks the server what follows. Asks again, after growing pauses, until somebody starts a countdown
    // with time in it.
    std::function<void()> over{};
    std::function<std::string(std::int64_t seconds)> write{formatNumberToTimeString};
};

// Takes the place of an earlier countdown of the label.
void countDown(Label& label, Countdown countdown);
void stopCountDown(Label& label);
