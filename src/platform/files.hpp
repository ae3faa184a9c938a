#pragma once
// Files by name: the writable area wins over what was shipped. A name never leads out of the search folders.
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "platform/value.hpp"

class Files {
public:
    explicit Files(std::filesystem::path writable);

    const std::filesystem::path& writable() const { return writable_; }
    // Of a folder that can have suffered, only files count that are whole.
    using Whole = std::function<bool(const std::filesystem::path& file)>;
    void searchFirst(std::filesystem::path folder, Whole isWhole = {});
    void searchLast(std::filesystem::path folder);

    std::optional<std::filesystem::path> find(std::string_view name) const;
    std::vector<std::filesystem::path> findAll(std::string_view name) const;  // in all folders; the first one wins
    bool exists(std::string_view name) const { return find(name).has_value(); }
    std::optional<std::string> read(std::string_view name) const;  // nothing, silently, when absent
    std::optional<Value> readJson(std::string_view name) const;    // a broken file is reported
    std::vector<std::string> list(std::string_view folder, std::string_view ending) const;  // sorted names for `read`

    // What everybody shares that is read from these files: made when it is first asked for.
    template <class T>
    const T& kept() const {
        std::shared_ptr<const void>& thing = kept_[typeid(T)];
        if (!thing) thing = std::make_shared<const T>();
        return *static_cast<const T*>(thing.get());
    }
    void forgetAll() { kept_.clear(); }  // the files may be others

private:
    std::filesystem::path writable_;
    struct Folder {
        std::filesystem::path path;
        Whole isWhole{};
    };
    std::vector<Folder> folders_;
    mutable std::map<std::type_index, std::shared_ptr<const void>> kept_;
};

std::optional<std::string> readFile(const std::filesystem::path& path);
// A file that this program writes itself: a map, empty when there is none yet. One that cannot be read is reported and
// put aside as NAME.damaged, so that nothing is written over it.
Value readOwnFile(const std::filesystem::path& path);
// While it lives no other program works with that file: it fails where another one holds it.
class FileLock {
public:
    explicit FileLock(const std::filesystem::path& path);
    ~FileLock();
    FileLock(const FileLock&) = delete;
    FileLock& operator=(const FileLock&) = delete;

private:
    int file_{};
};
// The old content or the new one, whatever happens meanwhile.
bool writeFileSafely(const std::filesystem::path& path, std::string_view content);
