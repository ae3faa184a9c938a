#pragma once
// Draws what there is to see, without a window. Each function fails with an error when it can't.
#include <string>
#include <vector>

#include "platform/picture.hpp"
#include "tools/draw/example.hpp"

struct Wish {
    std::vector<std::string> what;
    std::string to;  // a .png file
    Size size{640, 960};
    bool seasoned{};  // as a player sees it who has played for a long time
};

void drawScreen(const Wish& wish);
void drawAllScreens(const Wish& wish);  // side by side, on sheets
void drawLayout(const Wish& wish);
void tellPlace(const Wish& wish);    // of an element: place LAYOUT ELEMENT
void drawEffects(const Wish& wish);  // moments of each: 404007, or one animation of it, 404007/2
void drawBattle(const Wish& wish);   // REPORT [FROM [STEP [COUNT [TYPE]]]]

void save(const Bitmap& picture, const std::string& to);
Bitmap halved(const Bitmap& picture);
