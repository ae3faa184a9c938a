// How long it takes to throw the whole client away and build another: the way back to the login after an update.
#include <cstdio>

#include "clock.hpp"
#include "platform/console.hpp"
#include "support/running.hpp"

int main() {
    const ConsoleTap quiet([](std::string_view) {});
    Running client;
    client.app.run();
    client.run(1);
    double longest = 0;
    for (int turn = 0; turn < 20; ++turn) {
        longest = std::max(longest, milliseconds([&] {
                               client.app.restart();
                               client.engine.step();
                           }));
        client.run(1);
    }
    std::printf("a new client with its login screen: %.1f ms at most\n", longest);
}
