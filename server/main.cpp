// game_server [PORT [WEB_PORT]]: runs until it is told to end, and remembers the players.
#include <atomic>
#include <chrono>
#include <csignal>
#include <thread>

#include "platform/console.hpp"
#include "platform/engine.hpp"
#include "server/server.hpp"

namespace {

std::atomic<bool> running{true};

// The client on this machine trusts this server's updates.
void tellKey(const std::string& publicKey) {
    const auto file = engine().files().writable() / "settings.json";
    Value settings = parseJson(readFile(file).value_or("{}"), file.native()).value_or(Value());
    settings.set("update_public_key", publicKey);
    writeFileSafely(file, writeJson(settings));
}

}  // namespace

int main(int count, char** arguments) {
    const auto port = [&](int place, int otherwise) { return count > place ? std::atoi(arguments[place]) : otherwise; };
    for (int signal : {SIGTERM, SIGINT}) std::signal(signal, [](int) { running = false; });
    Engine engine;
    GameServer server({port(1, 9101), port(2, 9102), engine.files().writable() / "game_server.json"});
    tellKey(server.web.publicKey());
    print("game server on port ", server.port(), ", pages at ", server.web.address());
    using Clock = std::chrono::steady_clock;
    for (auto last = Clock::now(); running; std::this_thread::sleep_for(std::chrono::milliseconds(5))) {
        const auto now = Clock::now();
        engine.step(std::chrono::duration<double>(now - std::exchange(last, now)).count());
        guarded("server", [&] { server.poll(); });
    }
}
