#pragma once
// Toasts, the messages of refused requests, and the confirm dialog.
#include <functional>
#include <string>
#include <vector>

#include "platform/geometry.hpp"

struct Toast {
    bool keep{};  // an older toast stays
};
// A few texts open a dialog that leads to the remedy in place of a toast: a full bag, too few diamonds.
void G_TipsOfstr(const std::string& text, Toast how = {});
void G_TipsMoveUpStr(const std::string& text);
void G_TipsOfzs(const std::string& text, std::int64_t amount, const std::string& icon = "");  // "": diamonds

// What a refused request tells the player; nothing for a status without a message.
void G_TipsError(int status);

struct TipsPiece {
    std::string text;  // "\n" breaks the line
    Color color;
    std::string img;  // in place of text
    float scale{1};
};
struct TipsData {
    std::string richtext;           // a plain message ...
    std::vector<TipsPiece> pieces;  // ... or coloured pieces and icons
    std::function<void(bool ticked)> sure;
    std::function<void()> cancel;    // without it and `cancels` there is one button
    bool cancels{};                  // a cancel button that only closes
    std::string surestr, cancelstr;  // "": SURE, CANCEL
    bool cz{};                       // leads to the recharge screen
    bool zs{};                       // shows the diamonds held
    bool title{};                    // a title line above the pieces
    std::string checktext;           // with a box to tick
};
void showTips(TipsData tips);  // closes an open one first, without running its actions

// The connection dialog, which only the network manager opens.
struct NetTips {
    std::string richtext, surestr, cancelstr;
    std::function<void()> sure, cancel;
};

// What to do about a currency that falls short.
void G_TipsForNoEnough(int moneyType);
