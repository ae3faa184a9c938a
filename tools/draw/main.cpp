// ./draw: see the usage below.
#include <cstdio>
#include <cstdlib>

#include "platform/console.hpp"
#include "server/server.hpp"
#include "tools/draw/draw.hpp"

namespace {

constexpr const char* usage =
    "draw SCREEN                a screen as a new player sees it: PACK, or its key, pack.PackView\n"
    "draw all                   all of them, side by side on sheets\n"
    "draw LAYOUT                a layout alone, by its name or as a path to an .xml file\n"
    "draw place LAYOUT ELEMENT  where its centre is, from the upper left corner\n"
    "draw effect ID...          moments of effects: 404007, or one animation, 404007/2\n"
    "draw battle REPORT [FROM [STEP [COUNT [TYPE]]]]\n"
    "                           moments of a battle: a scripted one (newer) or a .json file; in seconds\n"
    "and anywhere: veteran (as a seasoned player), 640x1136 (another screen), OUT.png\n";

Wish wishOf(int count, char** arguments) {
    Wish wish;
    for (int i = 1; i < count; ++i) {
        const std::string argument = arguments[i];
        Size size;
        if (argument.ends_with(".png")) wish.to = argument;
        else if (argument == seasonedAccount) wish.seasoned = true;
        else if (argument == "new") wish.seasoned = false;
        else if (std::sscanf(argument.c_str(), "%fx%f", &size.width, &size.height) == 2) wish.size = size;
        else wish.what.push_back(argument);
    }
    if (wish.to.empty() && !wish.what.empty()) {
        const std::string name = std::filesystem::path(wish.what.back()).stem();
        wish.to = text("build/pictures/", name, wish.seasoned ? "-veteran" : "", ".png");
    }
    return wish;
}

void draw(const Wish& wish) {
    const std::string& first = wish.what.front();
    if (first == "all") drawAllScreens(wish);
    else if (first == "effect") drawEffects(wish);
    else if (first == "place") tellPlace(wish);
    else if (first == "battle") drawBattle(wish);
    else if (findView(first)) drawScreen(wish);
    else drawLayout(wish);
}

}  // namespace

int main(int count, char** arguments) {
    const Wish wish = wishOf(count, arguments);
    if (wish.what.empty()) return std::fputs(usage, stderr), EXIT_FAILURE;
    return guarded("drawing", [&] { draw(wish); }) ? EXIT_SUCCESS : EXIT_FAILURE;
}
