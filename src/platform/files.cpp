/*
 * Finds, reads, lists and writes files. A name is tried against an ordered row of folders, and
 * `find`, `read` and `readJson` all rest on `findAll`, so the first folder with an acceptable file
 * decides. The free functions take real paths and know nothing of these folders. `writeFileSafely`
 * replaces its target by a rename, so `FileLock` holds a neighbour of the file: a lock on the file
 * itself would stay with the replaced one.
 */
#include "platform/files.hpp"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <fstream>
#include <set>

#include "platform/console.hpp"
#include "platform/text.hpp"

namespace fs = std::filesystem;

namespace {

// Judged by whole parts of the path: "a..b" passes, "a/../b" does not. An absolute name would
// replace the folder it is joined to.
bool staysInside(const fs::path& name) { return name.is_relative() && std::ranges::find(name, "..") == name.end(); }

// `write` may take only a part, so the rest is offered again, also after an interruption. The sync
// puts the content on disk before the caller renames the file.
bool writeWhole(int file, std::string_view content) {
    while (!content.empty()) {
        const auto written = ::write(file, content.data(), content.size());
        if (written < 0 && errno != EINTR) return false;
        if (written > 0) content.remove_prefix(static_cast<std::size_t>(written));
    }
    return ::fsync(file) == 0;
}

// A renamed file is safe only when its folder is, too.
bool syncFolder(const fs::path& folder) {
    const int handle = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    const bool synced = handle >= 0 && ::fsync(handle) == 0;
    if (handle >= 0) ::close(handle);
    return synced;
}

}  // namespace

Files::Files(fs::path writable) : writable_(std::move(writable)), folders_{{writable_}} {}

// Goes before even the writable folder, and before folders added this way earlier.
void Files::searchFirst(fs::path folder, Whole isWhole) {
    folders_.insert(folders_.begin(), {std::move(folder), std::move(isWhole)});
}
void Files::searchLast(fs::path folder) { folders_.push_back({std::move(folder)}); }

std::optional<fs::path> Files::find(std::string_view name) const {
    auto found = findAll(name);
    return found.empty() ? std::nullopt : std::optional(std::move(found.front()));
}

std::vector<fs::path> Files::findAll(std::string_view name) const {
    std::vector<fs::path> found;
    if (!staysInside(name)) return found;
    for (const auto& [folder, isWhole] : folders_) {
        std::error_code ignored;
        // A file that fails its check is passed over, so a copy in a later folder can stand in.
        if (auto path = folder / name; fs::is_regular_file(path, ignored) && (!isWhole || isWhole(path)))
            found.push_back(std::move(path));
    }
    return found;
}

std::optional<std::string> Files::read(std::string_view name) const {
    auto path = find(name);
    return path ? readFile(*path) : std::nullopt;
}

std::optional<Value> Files::readJson(std::string_view name) const {
    auto json = read(name);
    return json ? parseJson(*json, name) : std::nullopt;
}

std::vector<std::string> Files::list(std::string_view folder, std::string_view ending) const {
    // The set sorts the names and lets one that several folders hold appear once.
    std::set<std::string> names;
    if (!staysInside(folder)) return {};
    for (const auto& root : folders_) {
        std::error_code ignored;
        for (const auto& entry : fs::directory_iterator(root.path / folder, ignored))
            if (entry.is_regular_file(ignored) && entry.path().native().ends_with(ending))
                names.insert((fs::path(folder) / entry.path().filename()).string());
    }
    return {names.begin(), names.end()};
}

std::optional<std::string> readFile(const fs::path& path) {
    std::error_code missing;
    // An empty file gives an empty text; one that shrinks after this gives nothing.
    const auto size = fs::file_size(path, missing);
    if (missing) return {};
    std::string content(size, '\0');
    std::ifstream file(path, std::ios::binary);
    if (!file.read(content.data(), static_cast<std::streamsize>(size))) return {};
    return content;
}

Value readOwnFile(const fs::path& path) {
    std::error_code error;
    if (!fs::exists(path, error)) return Value::Map();
    const auto content = readFile(path);
    const auto read = content ? parseJson(*content, path.string()) : std::nullopt;
    if (read && read->isMap()) return *read;
    fs::path aside = path.string() + ".damaged";
    // Counts from 2 to the first free name, so that an earlier damaged copy is not overwritten.
    for (int number = 2; fs::exists(aside, error); ++number) aside = text(path.string(), ".damaged", number);
    fs::rename(path, aside, error);
    print(path.string(), " could not be read: a new one begins, and the old one is now ", aside.string());
    return Value::Map();
}

FileLock::FileLock(const fs::path& path) {
    const fs::path lock = fs::absolute(path).string() + ".lock";
    std::error_code error;
    fs::create_directories(lock.parent_path(), error);
    file_ = ::open(lock.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (file_ < 0 || ::flock(file_, LOCK_EX | LOCK_NB) == 0) return;  // a folder that takes no lock takes no file, too
    ::close(file_);
    // Closed before this: if `fail` throws, the destructor of the unfinished object does not run.
    fail(path.string(), " is in use");
}
// Closing gives up the lock; the .lock file itself stays.
FileLock::~FileLock() {
    if (file_ >= 0) ::close(file_);
}

bool writeFileSafely(const fs::path& path, std::string_view content) {
    const fs::path target = fs::absolute(path), fresh = target.string() + ".new";
    std::error_code error;
    fs::create_directories(target.parent_path(), error);
    const int file = ::open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return false;
    const bool written = writeWhole(file, content);
    ::close(file);
    // Both names are in one folder, so the rename swaps the content in one step.
    if (written) fs::rename(fresh, target, error);
    if (!written || error) {
        fs::remove(fresh, error);
        return false;
    }
    // False from here comes with the new content already in place, but its name perhaps not yet on
    // disk.
    return syncFolder(target.parent_path());
}
