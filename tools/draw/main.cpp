// ./draw: see usage.txt.
#include <cstdio>
#include <cstdlib>

#include "game/manager/view.hpp"
#include "platform/console.hpp"
#include "server/server.hpp"
#include "tools/draw/draw.hpp"

namespace {

// Sorts the arguments by their form, so options may stand anywhere: a .png name is the target, two
// numbers around an x are the size, and what remains goes into what in the order given. A later
// target or size replaces an earlier one.
Order orderOf(int count, char** arguments) {
    Order order;
    for (int i = 1; i < count; ++i) {
        const std::string argument = arguments[i];
        Size size;
        if (argument.ends_with(".png")) order.to = argument;
        else if (argument == seasonedAccount) order.seasoned = true;
        else if (argument == "new") order.seasoned = false;
        else if (std::sscanf(argument.c_str(), "%fx%f", &size.width, &size.height) == 2) order.size = size;
        else order.what.push_back(argument);
    }
    if (order.to.empty() && !order.what.empty()) {
        const std::string& first = order.what.front();
        // Picks the word that names the picture: all names itself, battle takes the word after it
        // and anything else the last word, so "effect fire" becomes build/pictures/fire.png. The
        // min below keeps a lone battle, where named is 1 and last 0, within the list.
        const std::size_t last = order.what.size() - 1, named = first == "all" ? 0 : first == "battle" ? 1 : last;
        const std::string name = std::filesystem::path(order.what[std::min(named, last)]).stem();
        order.to = text("build/pictures/", name, order.seasoned ? "-veteran" : "", ".png");
    }
    return order;
}

void draw(const Order& order) {
    const std::string& first = order.what.front();
    // The fixed words are tried before the views, and a layout is the last resort, so a view or
    // layout called all cannot be reached by that name. what must not be empty here, which main
    // checks beforehand.
    if (first == "all") drawAllScreens(order);
    else if (first == "read") readAllScreens(order);
    else if (first == "effect") drawEffects(order);
    else if (first == "place") tellPlace(order);
    else if (first == "battle") drawBattle(order);
    else if (first == "readme") drawReadme();
    else if (findView(first)) drawScreen(order);
    else drawLayout(order);
}

}  // namespace

int main(int count, char** arguments) {
    const Order order = orderOf(count, arguments);
    if (order.what.empty()) return std::fputs("./draw tells how it is used\n", stderr), EXIT_FAILURE;
    // A false result from guarded becomes the exit status, so a calling script can tell that the
    // drawing failed.
    return guarded("drawing", [&] { draw(order); }) ? EXIT_SUCCESS : EXIT_FAILURE;
}
