#pragma once
// How often the player can still have other goods brought to a shelf: some times free, and then paid.
#include <functional>

#include "message/rules/restocking.hpp"
#include "platform/widgets.hpp"

struct Refreshes {
    Restocking rules;
    std::int64_t freeUsed{}, paidUsed{};

    std::int64_t freeLeft() const;
    std::int64_t paidLeft() const;  // at the player's VIP level
    bool anyLeft() const;           // otherwise the player is told so

    // "免费换货 1/3(01:59:59)": the time until one more is back. `ask` asks the server then.
    void showFree(Label& label, const std::string& caption, std::int64_t untilNext, std::function<void()> ask) const;
};
