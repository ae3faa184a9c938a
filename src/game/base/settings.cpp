#include "game/base/settings.hpp"

#include "platform/engine.hpp"

Settings loadSettings() {
    Settings settings;
    const auto tell = [](const std::string& fault) { print("settings.json: ", fault); };
    if (const auto shipped = engine().files().readJson("settings.json"))
        fromValue(Settings::format(), &settings, *shipped, tell);
    settings.g_click = {engine().screen().width / 2, engine().screen().height / 2};
    settings.serverTime = static_cast<std::int64_t>(engine().wallTime());
    return settings;
}
