// game_server [--console] [PORT [WEB_PORT [UPDATES]]]: runs until it is told to end, and remembers the players. With
// --console they may type commands, such as "item 221011001 5". Each folder in UPDATES is a step of an update, by name,
// with files as they stand in the project: 2/res/text/login.json.
#include <atomic>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <ctime>
#include <set>
#include <thread>

#include "platform/chance.hpp"
#include "platform/console.hpp"
#include "platform/engine.hpp"
#include "server/console.hpp"
#include "server/server.hpp"

namespace fs = std::filesystem;

namespace {

std::atomic<bool> running{true};

// The client on this machine trusts this server's updates.
void tellKey(const std::string& publicKey) {
    const auto file = engine().files().writable() / "settings.json";
    Value settings = readOwnFile(file);
    settings.set("update_public_key", publicKey);
    if (!writeFileSafely(file, writeJson(settings))) print(file.string(), " could not be written");
}

void offerUpdates(Web& web, const fs::path& updates) {
    for (const fs::path& step : std::set<fs::path>(fs::directory_iterator(updates), {})) {
        std::map<std::string, std::string> files;
        for (const auto& file : fs::recursive_directory_iterator(step))
            if (file.is_regular_file()) files[file.path().lexically_relative(step)] = readFile(file).value();
        web.publish(std::move(files));
    }
}

}  // namespace

int main(int count, char** arguments) {
    const bool console = count > 1 && std::string_view(arguments[1]) == "--console";
    if (console) --count, ++arguments;
    const auto port = [&](int place, int otherwise) { return count > place ? std::atoi(arguments[place]) : otherwise; };
    for (int signal : {SIGTERM, SIGINT, SIGHUP}) std::signal(signal, [](int) { running = false; });
    std::signal(SIGPIPE, SIG_IGN);  // whoever reads its lines may go
    Engine engine;
    dice().seed(std::random_device()());
    const auto readClock = [&] { engine.setWallTime(static_cast<double>(std::time(nullptr))); };
    readClock();
    std::optional<GameServer> started;
    try {
        started.emplace(ServerOptions{port(1, 9101), port(2, 9102), engine.files().writable() / "game_server.json"});
    } catch (const std::exception& error) {
        std::fprintf(stderr, "The game server cannot start: does the game run already? %s\n", error.what());
        return EXIT_FAILURE;
    }
    GameServer& server = *started;
    server.world.of<Console>().isClosed = !console;
    tellKey(server.web.publicKey());
    if (count > 3) offerUpdates(server.web, arguments[3]);
    print("game server on port ", server.port(), ", pages at ", server.web.address());
    using Clock = std::chrono::steady_clock;
    for (auto last = Clock::now(); running; std::this_thread::sleep_for(std::chrono::milliseconds(5))) {
        const auto now = Clock::now();
        engine.step(std::chrono::duration<double>(now - std::exchange(last, now)).count());
        readClock();  // the other one stands still while the computer sleeps
        guarded("server", [&] { server.poll(); });
    }
    return server.save() ? EXIT_SUCCESS : EXIT_FAILURE;
}
