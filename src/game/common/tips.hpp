#pragma once
// Toasts, what the player is told when a request is refused, and the confirm dialog.
#include <functional>
#include <string>
#include <vector>

#include "game/common/tick_action.hpp"
#include "platform/geometry.hpp"

// --- toasts ---

struct Toast {
    bool keep{};  // an older toast stays
};
// A few texts open a dialog that leads to the remedy in place of a toast: a full bag, too few diamonds.
void G_TipsOfstr(const std::string& text, Toast how = {});
void G_TipsMoveUpStr(const std::string& text);
// A banner for something gained. `icon` is a picture's name, "" the diamond.
void G_TipsOfzs(const std::string& text, std::int64_t amount, const std::string& icon = "");
// Banners for the achievements that were just finished. Those of battles wait until the battle's screens are closed,
// which is when it is called with `forced`.
void G_TaskShow(bool forced = false);

// --- refused requests ---

// Shows nothing for a status without a message. Features that know better what to do hear `RequestRefused`.
void G_TipsError(int status);

// --- the confirm dialog ---

struct TipsPiece {
    std::string text;  // "\n" breaks the line
    Color color{};
    std::string img{};  // in place of text
    float scale{1};
};
struct TipsData {
    std::string richtext{};           // a plain message ...
    std::vector<TipsPiece> pieces{};  // ... or coloured pieces and icons
    TickAction sure{};
    std::function<void()> cancel{};      // without it and `cancels` there is one button
    bool cancels{};                      // a cancel button that only closes
    std::string surestr{}, cancelstr{};  // "": SURE, CANCEL
    bool cz{};                           // leads to the recharge screen
    bool zs{};                           // shows the diamonds held, below the pieces
    bool title{};                        // the title above the pieces
    std::string checktext{};             // with a box to tick
    bool mustBeAnswered{};               // nothing else leads on from here, so nothing takes its place
};
// Either button closes it and runs its action. One that is open already goes, without running any, unless it must be
// answered.
void showTips(TipsData tips);
void askRecharge(const std::string& text);                // confirmed, it leads to the recharge screen
void G_TipsForColorEnough(const std::string& text = "");  // "": COLORTOOLOWER
void G_TipsForColorEquipEnough();
void G_GotoPack(const std::string& text);  // confirmed, it leads to the bag
