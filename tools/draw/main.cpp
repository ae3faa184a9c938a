// ./draw: see usage.txt.
#include <cstdio>
#include <cstdlib>

#include "platform/console.hpp"
#include "server/server.hpp"
#include "tools/draw/draw.hpp"

namespace {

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
        const std::string name = std::filesystem::path(wish.what[0] == "all" ? "all" : wish.what.back()).stem();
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
    if (wish.what.empty()) return std::fputs("./draw tells how it is used\n", stderr), EXIT_FAILURE;
    return guarded("drawing", [&] { draw(wish); }) ? EXIT_SUCCESS : EXIT_FAILURE;
}
