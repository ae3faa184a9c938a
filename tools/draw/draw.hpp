#pragma once
// Draws what there is to see, without a window. Each function fails with an error when it can't.
#include <string>
#include <vector>

#include "platform/picture.hpp"
#include "tools/draw/example.hpp"

struct Order {
    std::vector<std::string> what;
    std::string to;  // a .png file
    Size size{640, 960};
    bool seasoned{};  // as a player sees it who has played for a long time
};

Bitmap pictureScreen(const Order& order);
void drawScreen(const Order& order);
void drawAllScreens(const Order& order);  // side by side, on sheets
void readAllScreens(const Order& order);  // fails where a text can't be read on a phone
void drawLayout(const Order& order);
void tellPlace(const Order& order);                     // of an element: place LAYOUT ELEMENT
void drawEffects(const Order& order);                   // moments of each: 404007, or one animation of it, 404007/2
std::vector<Bitmap> pictureBattle(const Order& order);  // REPORT [FROM [STEP [COUNT [TYPE]]]]
void drawBattle(const Order& order);
void drawReadme();  // the picture there: the town, a line-up and a battle

void save(const Bitmap& picture, const std::string& to);
Bitmap halved(const Bitmap& picture);
