// What whoever opens the repository sees of the game.
#include "tools/draw/draw.hpp"
#include "tools/draw/sheet.hpp"

void drawReadme() {
    Sheet sheet(3);
    for (const char* screen : {"MAIN", "FORMATION"})
        sheet.add(halved(pictureScreen({.what = {screen}, .seasoned = true})));
    sheet.add(halved(pictureBattle({.what = {"battle", "newer", "14", "1", "1"}}).front()));
    save(sheet.picture(), "tools/draw/readme.png");
}
