// client [WIDTHxHEIGHT]: the size of the device's screen.
#include <cstdio>

#include "game/manager/app.hpp"
#include "platform/window.hpp"

int main(int count, char** arguments) {
    Size screen = Engine::design;
    // Both numbers must be readable, at least 320 by 480, and neither above 2048: 300x600 ends
    // with the usage line.
    if (count > 1 && (std::sscanf(arguments[1], "%fx%f", &screen.width, &screen.height) != 2 || screen.width < 320 ||
                      screen.height < 480 || std::max(screen.width, screen.height) > 2048)) {
        std::puts("client [WIDTHxHEIGHT]");
        return EXIT_FAILURE;
    }
    try {
        // Made before the app and so destroyed after it; a failure in either ends below with a
        // message.
        Engine engine({.window = true, .screen = seenOn(screen)});
        App app;
        app.run();
        engine.run();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "The game cannot run: %s\n", error.what());
        return EXIT_FAILURE;
    }
}
