/*
 * Finds the packages between the installed version and the newest, downloads them oldest first and
 * restarts the game. The check starts at the newest version file and goes back from each version
 * to the one it follows, putting every step at the front of updateList_; the download then walks
 * that list forwards with current_. Each answer comes in a callback that starts the next stage.
 * Failures end in offerRetry(), which asks and then has the screen start checking again.
 */
#include "game/utils/update_checker.hpp"

#include <cmath>

#include "game/manager/app.hpp"
#include "game/utils/updates.hpp"
#include "game/utils/user_default.hpp"

namespace {

constexpr std::int64_t mostUnasked = 10240;  // kilobytes
constexpr int mostUncounted = 3;             // steps
constexpr double lastLook = 1;
constexpr HttpLimits limits{15, 3};

// Versions stand in addresses, so they are whole numbers and nothing else.
std::optional<std::int64_t> version(const Value& value) {
    const auto number = parseInteger(value.text());
    return number && *number >= 0 ? number : std::nullopt;
}

std::string address(const std::string& path) {
    // The time makes the address differ from one second to the next, which keeps a cache from
    // answering with an old file.
    return text(vars().update_url, vars().update_platform, path, "?t=", static_cast<std::int64_t>(engine().wallTime()));
}

std::string package(std::int64_t version) {
    const bool wide = vars().platform == "ios" && app().nous.bitCode == 64;
    return text("/v", version, wide ? "/update64.zip" : "/update.zip");
}

}  // namespace

// --- which packages ---

void UpdateChecker::checkCurrentServerVersion() {
    MyUserDefault::setProjectVersion(user_default_keys::KEY_OF_APPVERSION, GameHelper::getProjVersion());
    // A check after a retry must not add its steps to the old list.
    updateList_.clear();
    current_ = 0;
    read("/version.txt", "UPDATE_DEC9", [this](const Step& newest) {
        if (newest.version <= pkgVersion()) return restartGame();
        isUpdate_ = true;
        calculateUpdateList(newest);
    });
}

void UpdateChecker::read(const std::string& path, const char* again, std::function<void(const Step&)> then) {
    request_ = HttpRequest(
        address(path),
        [this, again, then = std::move(then)](const HttpAnswer& answer) {
            // A failed request and a broken file both become an empty value, so one test below
            // catches them.
            const Value file = answer.ok() ? parseJson(answer.text, "version.txt").value_or(Value()) : Value();
            const auto now = version(file["pkg_version"]), last = version(file["last_version"]);
            // Only a version that is still to come has to say what it follows.
            if (!now || (!last && *now > pkgVersion())) return offerRetry("UPDATE_DEC2", again);
            // One file of the chain is enough to ask for it. The key counts by being there,
            // whatever its value.
            restart_ |= file.map().contains("restart");
            then({*now, last.value_or(0), std::max<std::int64_t>(0, file["pkgtotal"].integer())});
        },
        limits);
}

void UpdateChecker::calculateUpdateList(const Step& step) {
    const std::int64_t installed = pkgVersion();
    // A chain that goes round or past the installed version has no end.
    const bool follows = updateList_.empty() || step.version == updateList_.front().last;
    // With 5 installed and a step from 7 to 9 at the front, the next file must be for version 7
    // and follow 5 or 6. So each step goes down and the walk has to end.
    if (!follows || step.last >= step.version || step.last < installed) return offerRetry("UPDATE_DEC1", "SURE");

    updateList_.insert(updateList_.begin(), step);
    // The most steps there can be, as if no number were skipped. With 5 installed and a newest
    // version that follows 12, it is 12 - 5 + 1 = 8, shown as (1/8). Up to 4 are not counted
    // aloud.
    const std::int64_t steps = updateList_.back().last - installed + 1;
    if (steps > mostUncounted + 1)
        screen_.setWordMiddle(uiText("UPDATE_DEC12"), text("(", updateList_.size(), "/", steps, ")"));
    if (step.last == installed) return confirmSize();
    read(text("/v", step.last, "/version.txt"), "SURE", [this](const Step& before) { calculateUpdateList(before); });
}

std::int64_t UpdateChecker::kilobytes(std::size_t steps) const {
    std::int64_t sum = 0;
    // Sums the first steps of the list, so kilobytes(current_) is what has been loaded already.
    for (std::size_t i = 0; i < steps; ++i) sum += updateList_[i].kilobytes;
    return sum;
}

void UpdateChecker::confirmSize() {
    const std::int64_t total = kilobytes(updateList_.size());
    if (total <= mostUnasked) return doUpdate();
    // Rounded up to whole megabytes: 10241 kilobytes are asked for as 11.
    screen_.ask(uiText("DEC_ERR_26", {(total + 1023) / 1024}), uiText("SURE"), [this] { doUpdate(); });
}

// --- one package after the other ---

void UpdateChecker::doUpdate() {
    // current_ must point into the list here, as the progress and the address are both read from
    // that entry.
    onUpdateProgress(0);
    const std::int64_t wanted = updateList_[current_].version;
    const std::string from = address(package(wanted));
    print("======================================", from);
    // The last argument accepts a package only if the version found in its data is the one asked
    // for.
    download_ = std::make_unique<UpdateDownload>(
        from, updateFolder(), vars().update_public_key,
        UpdateDownload::Events{.progress = [this](float percent) { onUpdateProgress(percent); },
                               .done = [this] { onUpdateSuccess(); },
                               .failed = [this](UpdateDownload::Fault fault) { onUpdateError(fault); }},
        // An old package is signed as well.
        [wanted](const std::filesystem::path& data) { return versionOf(data) == wanted; });
}

void UpdateChecker::onUpdateProgress(float percent) {
    const auto total = static_cast<double>(kilobytes(updateList_.size()));
    const double done =
        static_cast<double>(kilobytes(current_)) + static_cast<double>(updateList_[current_].kilobytes) * percent / 100;
    // With packages of 1000 and 3000 kilobytes, half of the second makes 2500 of 4000, shown as
    // 62. It stops at 98 until the last package has succeeded, and a total of 0 shows 0.
    const int shown = total > 0 ? std::min(98, static_cast<int>(done / total * 100)) : 0;
    screen_.updateIng(uiText("DEC_ERR_27", {total / 1024, shown}), static_cast<float>(shown));
}

void UpdateChecker::onUpdateSuccess() {
    print("当前版本...", pkgVersion());
    if (++current_ < updateList_.size()) return doUpdate();
    const double megabytes = static_cast<double>(kilobytes(updateList_.size())) / 1024;
    screen_.updateIng(uiText("DEC_ERR_27", {megabytes, 100}), 100);
    // Leaves the full bar on the screen for a second before the restart.
    finishing_ = engine().realTime().after(lastLook, [this] { restartGame(); });
}

void UpdateChecker::onUpdateError(UpdateDownload::Fault fault) {
    switch (fault) {
        case UpdateDownload::Fault::connection: return offerRetry("UPDATE_DEC2", "SURE");
        case UpdateDownload::Fault::space: return offerRetry("UPDATE_SPACE", "SURE");
        // Faults other than connection and space share one message.
        default: return offerRetry("UPDATE_DEC3", "SURE");
    }
}

void UpdateChecker::offerRetry(const char* message, const char* again) {
    // Takes away the count of steps, which would otherwise stay behind the question.
    screen_.setWordMiddle("");
    screen_.ask(uiText(message), uiText(again), [this] { screen_.startChecking(); });
}

void UpdateChecker::restartGame() {
    // restart_ may be set by a file that brings nothing newer, so isUpdate_ has to be true as
    // well.
    if (isUpdate_ && restart_) return screen_.restartCheck();
    app().restart();
}
