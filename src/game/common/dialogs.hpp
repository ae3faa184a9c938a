#pragma once
// The dialogs that several features share, beside the confirm dialog of `tips.hpp`.
#include <cstdint>
#include <functional>
#include <string>

#include "game/common/tick_action.hpp"
#include "game/screens/line_up.hpp"

// --- something is used up, or is asked again and again ---

struct NoEnough {
    enum class Body {
        vip,      // more of it with a higher VIP level
        adv,      // with a box to tick: not again today
        over,     // something would be wasted
        vipshop,  // a text alone
        cross,    // `text` is an amount of diamonds for another fight
        amount,   // `text` is an amount of diamonds for another purchase
    } body{};
    std::string text{};
    TickAction sure{};                   // runs when the dialog has closed
    std::string surestr{}, cancelstr{};  // "": SURE, CANCEL
    std::function<void()> cancel{};      // without it and `cancels` there is one button
    bool cancels{};                      // a cancel button that only closes
};
void showNoEnough(NoEnough question);

// --- the rules of a feature, by their number in the table ---

struct Rules {  // GUIZE takes it
    std::int32_t rule{};
};
void showRules(std::int32_t rule);

// --- combat power has changed ---

void G_PowerChange(PowerChange change);

// --- the connection is lost or refused: for the network manager alone ---

struct NetTips {
    std::string richtext{}, surestr{}, cancelstr{};
    std::function<void()> sure{};    // runs behind the dialog, which waits for what becomes of it
    std::function<void()> cancel{};  // without it there is one button
};
