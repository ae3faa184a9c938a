/*
 * Tells which data version is in force and, at start-up, puts installed updates in front of the
 * shipped files.
 */
#include "game/utils/updates.hpp"

#include "platform/engine.hpp"
#include "platform/update.hpp"

std::int64_t pkgVersion() {
    return engine().files().readJson("version.json").value_or(Value())["pkg_version"].integer();
}

std::int64_t versionOf(const std::filesystem::path& data) {
    return parseJson(readFile(data / "res/version.json").value_or("")).value_or(Value())["pkg_version"].integer();
}

std::filesystem::path updateFolder() { return engine().files().writable() / "updates"; }

void useUpdates() {
    // Must be read before the next line, after which the same call finds the installed
    // version.json.
    const std::int64_t shipped = pkgVersion();
    engine().files().searchFirst(installedData(updateFolder()) / "res", wholeFiles(updateFolder()));
    // A newer client brings all that earlier updates did.
    std::error_code ignored;
    // Equal goes too: shipped 120 and installed 120 empties the folder.
    if (pkgVersion() <= shipped) std::filesystem::remove_all(updateFolder(), ignored);
}
