// What whoever opens the repository sees of the game.
#include "tools/draw/draw.hpp"
#include "tools/draw/sheet.hpp"

namespace {

// In coarser steps of colour, which nobody sees, a file is half as long.
Bitmap coarse(Bitmap picture) {
    for (std::uint32_t& pixel : picture.pixels) pixel = (pixel & 0xF8F8F8F8U) | (pixel >> 5 & 0x07070707U);
    return picture;
}

}  // namespace

void drawReadme() {
    Sheet sheet(3);
    for (const char* screen : {"MAIN", "FORMATION"})
        sheet.add(halved(pictureScreen({.what = {screen}, .seasoned = true})));
    sheet.add(halved(pictureBattle({.what = {"battle", "newer", "21", "1", "1"}}).front()));
    save(coarse(sheet.picture()), "tools/draw/readme.png");
}
