/*
 * Builds the start settings: the settings.json files are laid over the defaults, then come values
 * that the run itself decides.
 */
#include "game/base/settings.hpp"

#include "platform/engine.hpp"

Settings loadSettings() {
    Settings settings;
    const auto tell = [](const std::string& fault) { print("settings.json: ", fault); };
    const auto files = engine().files().findAll("settings.json");
    // Backwards, so that the first file found is applied last and has the final word.
    for (auto file = files.rbegin(); file != files.rend(); ++file)
        if (const auto said = parseJson(readFile(*file).value_or(""), file->native()))
            fromValue(Settings::format(), &settings, *said, tell);
    settings.g_click = {engine().screen().width / 2, engine().screen().height / 2};
    settings.serverTime = static_cast<std::int64_t>(engine().wallTime());
    return settings;
}
